import { type Link, later, sends } from "../../later";
import { KAVOID_OPEN } from "../types";

export const kavoidActions = {
  getInfoUser: later(),
  loadKavoClientId: later(),
  registerDevice: later<{ attempts?: number }>(),
  sendPushInfo: later(),
  onAuthStepTwo: later<Link>(),
  onInitDeeplinkStartAuth: sends<Link>(KAVOID_OPEN, ({ infoUrl }) => ({ mod: infoUrl.parameters.mod })),
};
