import { later } from "../../later";
import { type Link, sends } from "../../sends";
import { KAVOID_OPEN } from "../types";
import { loadKavoClientId } from "./loadKavoClientId";
import { registerDevice } from "./registerDevice";
import { sendPushInfo } from "./sendPushInfo";
import { clearActionForSuccessAuth, runActionForSuccessAuth, setActionForSuccessAuth } from "./successAuth";

export const kavoidActions = {
  getInfoUser: later(),
  loadKavoClientId,
  registerDevice,
  sendPushInfo,
  setActionForSuccessAuth,
  clearActionForSuccessAuth,
  runActionForSuccessAuth,
  onAuthStepTwo: later<Link>(),
  onInitDeeplinkStartAuth: sends<Link>(KAVOID_OPEN, ({ infoUrl }) => ({ mod: infoUrl.parameters.mod })),
};
