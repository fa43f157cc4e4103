import { later } from "../../later";
import type { Link } from "../../sends";

export const reportActions = {
  onInitDeeplink: later<Link>(),
};
