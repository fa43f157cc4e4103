import { later } from "../../later";
import type { Link } from "../../sends";

export const leadFlowActions = {
  onInitNivuLeadDeeplink: later<Link>(),
};
