import { type Link, later } from "../../later";

export const leadFlowActions = {
  onInitNivuLeadDeeplink: later<Link>(),
};
