import { type Link, later } from "../../later";

export const fileviewerActions = {
  onInitDeeplink: later<Link>(),
};
