import { type Link, later } from "../../later";

export const personalizationActions = {
  onInitDeeplink: later<Link>(),
};
