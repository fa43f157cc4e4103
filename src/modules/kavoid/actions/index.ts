import { type Link, later, sends } from "../../later";
import { KAVOID_OPEN } from "../types";
import { loadKavoClientId } from "./loadKavoClientId";
import { registerDevice } from "./registerDevice";
import { sendPushInfo } from "./sendPushInfo";

export const kavoidActions = {
  getInfoUser: later(),
  loadKavoClientId,
  registerDevice,
  sendPushInfo,
  onAuthStepTwo: later<Link>(),
  onInitDeeplinkStartAuth: sends<Link>(KAVOID_OPEN, ({ infoUrl }) => ({ mod: infoUrl.parameters.mod })),
};
