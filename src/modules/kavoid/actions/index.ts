import { type Link, linkText, notBuiltAction, sends } from "@/feature";
import { KAVOID_OPEN } from "../types";
import { loadKavoClientId } from "./loadKavoClientId";
import { registerDevice } from "./registerDevice";
import { sendPushInfo } from "./sendPushInfo";
import { clearActionForSuccessAuth, runActionForSuccessAuth, setActionForSuccessAuth } from "./successAuth";
import { unregisterDevice } from "./unregisterDevice";

export const kavoidActions = {
  getInfoUser: notBuiltAction(),
  loadKavoClientId,
  registerDevice,
  unregisterDevice,
  sendPushInfo,
  setActionForSuccessAuth,
  clearActionForSuccessAuth,
  runActionForSuccessAuth,
  onAuthStepTwo: notBuiltAction<Link>(),
  onInitDeeplinkStartAuth: sends(KAVOID_OPEN, (link: Link) => ({ mod: linkText(link, "mod") })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    kavoid: typeof kavoidActions;
  }
}
