import { later } from "../../later";
import type { Link } from "../../sends";

export const fileviewerActions = {
  onInitDeeplink: later<Link>(),
};
