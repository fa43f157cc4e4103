import { sends } from "@/feature";
import { REMOTE_RESOURCE } from "@/library/constants/users";
import { I } from "@/library/I";
import { KAVOID_OPEN_WEB } from "../types";
import { auth, onAuthStepTwo, onInitDeeplinkStartAuth, onStartAuth } from "./identity";
import { loadKavoClientId } from "./loadKavoClientId";
import { authByWebView, checkSmsCode, recreateUser, sendSmsCode } from "./phone";
import { registerDevice } from "./registerDevice";
import { sendPushInfo } from "./sendPushInfo";
import { clearActionForSuccessAuth, runActionForSuccessAuth, setActionForSuccessAuth } from "./successAuth";
import { unregisterDevice } from "./unregisterDevice";
import { getInfoUser, onExecuteWithAuthCheck, requestInfoUser } from "./user";

export const kavoidActions = {
  onStartAuth,
  onAuthStepTwo,
  auth,
  sendSmsCode,
  checkSmsCode,
  authByWebView,
  recreateUser,
  requestInfoUser,
  getInfoUser,
  onExecuteWithAuthCheck,
  loadKavoClientId,
  registerDevice,
  unregisterDevice,
  sendPushInfo,
  setActionForSuccessAuth,
  clearActionForSuccessAuth,
  runActionForSuccessAuth,
  onInitDeeplinkStartAuth,
  openPolicyConfidentiality: sends(KAVOID_OPEN_WEB, () => ({
    uri: REMOTE_RESOURCE.policy,
    title: I.text("Политика конфиденциальности"),
  })),
  openTermsOfUse: sends(KAVOID_OPEN_WEB, () => ({
    uri: REMOTE_RESOURCE.termsOfUse,
    title: I.text("Условия использования"),
  })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    kavoid: typeof kavoidActions;
  }
}
