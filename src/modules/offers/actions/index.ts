import {
  onInitDeeplinkFinaraApprove,
  onInitDeeplinkFinaraAwait,
  onInitDeeplinkFinaraIssued,
  onInitDeeplinkFinaraUnapprove,
  onInitDeeplinkVeloraNewclient,
} from "./bankLinks";
import { onGetCreditInfo, onSetCreditPotential, onSetCreditRating, onSetCreditRequests } from "./records";
import { onClose, onInitDeeplink, onOpenChat, onShow } from "./screen";

export const offersActions = {
  onGetCreditInfo,
  onSetCreditRequests,
  onSetCreditRating,
  onSetCreditPotential,
  onShow,
  onClose,
  onOpenChat,
  onInitDeeplink,
  onInitDeeplinkFinaraAwait,
  onInitDeeplinkFinaraApprove,
  onInitDeeplinkFinaraIssued,
  onInitDeeplinkFinaraUnapprove,
  onInitDeeplinkVeloraNewclient,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    offers: typeof offersActions;
  }
}
