import { connectKavoId, deactivateAccount, onDeleteProfile } from "./account";
import { askName } from "./askName";
import { loadUserSettings, updateUserSettings } from "./settings";
import { onSetUserInfo, sendUserData } from "./userInfo";
import { clearActionForSuccessEnterName, runActionForSuccessEnterName, setActionForSuccessEnterName } from "./waiting";

export const enternameActions = {
  askName,
  setActionForSuccessEnterName,
  clearActionForSuccessEnterName,
  runActionForSuccessEnterName,
  onSetUserInfo,
  sendUserData,
  connectKavoId,
  deactivateAccount,
  loadUserSettings,
  updateUserSettings,
  onDeleteProfile,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    entername: typeof enternameActions;
  }
}
