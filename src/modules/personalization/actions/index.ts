import { later } from "../../later";
import type { Link } from "../../sends";

export const personalizationActions = {
  onInitDeeplink: later<Link>(),
};
