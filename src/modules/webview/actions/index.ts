import { type Link, later } from "../../later";

export const webviewActions = {
  onOpenPartner: later<Link>(),
};
