import { type Link, later } from "../../later";

export const reportActions = {
  onInitDeeplink: later<Link>(),
};
