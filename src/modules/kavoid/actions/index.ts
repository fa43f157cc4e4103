import { later } from "../../later";
import { type Link, sends } from "../../sends";
import { KAVOID_OPEN } from "../types";
import { loadKavoClientId } from "./loadKavoClientId";
import { registerDevice } from "./registerDevice";
import { sendPushInfo } from "./sendPushInfo";
import { clearActionForSuccessAuth, runActionForSuccessAuth, setActionForSuccessAuth } from "./successAuth";
import { unregisterDevice } from "./unregisterDevice";

export const kavoidActions = {
  getInfoUser: later(),
  loadKavoClientId,
  registerDevice,
  unregisterDevice,
  sendPushInfo,
  setActionForSuccessAuth,
  clearActionForSuccessAuth,
  runActionForSuccessAuth,
  onAuthStepTwo: later<Link>(),
  onInitDeeplinkStartAuth: sends<Link>(KAVOID_OPEN, ({ infoUrl }) => ({ mod: infoUrl.parameters.mod })),
};
