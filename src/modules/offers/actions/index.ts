import { later } from "../../later";
import { type Link, sends } from "../../sends";
import { OFFERS_SHOW } from "../types";

export const offersActions = {
  onGetCreditInfo: later<{ isFon?: boolean }, boolean>(false),
  onInitDeeplink: sends<Link>(OFFERS_SHOW, ({ infoUrl }) => ({ mod: infoUrl.parameters.mod })),
  onInitDeeplinkFinaraAwait: later<Link>(),
  onInitDeeplinkFinaraApprove: later<Link>(),
  onInitDeeplinkFinaraIssued: later<Link>(),
  onInitDeeplinkFinaraUnapprove: later<Link>(),
  onInitDeeplinkVeloraNewclient: later<Link>(),
};
