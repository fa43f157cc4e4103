import { later } from "../../later";
import type { Link } from "../../sends";

export const webviewActions = {
  onOpenPartner: later<Link>(),
};
