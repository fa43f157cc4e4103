import { notBuiltAction } from "@/feature";
import { onDeleteProfile } from "./account";
import { loadUserSettings, updateUserSettings } from "./settings";
import { onSetUserInfo, sendUserData } from "./userInfo";
import { clearActionForSuccessEnterName, runActionForSuccessEnterName, setActionForSuccessEnterName } from "./waiting";

export const enternameActions = {
  setActionForSuccessEnterName,
  clearActionForSuccessEnterName,
  runActionForSuccessEnterName,
  onSetUserInfo,
  sendUserData,
  connectKavoId: notBuiltAction<object>(),
  deactivateAccount: notBuiltAction(),
  loadUserSettings,
  updateUserSettings,
  onDeleteProfile,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    entername: typeof enternameActions;
  }
}
