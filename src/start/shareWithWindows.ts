import { RestV2 } from "@/api";
import { appWindow } from "@/platform/appWindow";
import { inUse } from "@/platform/inUse";
import { SecureStorage } from "@/services/SecureStorage";
import { Socket } from "@/services/Socket";
import { APP_CHANGE_STATUS_APP } from "@/store/app/types";
import { getMethods } from "@/store/methods";
import type { Persistence } from "@/store/persist";
import type { AppStore } from "@/store/types";

/** Hands the stored state over when the user turns to another window of his browser, and takes it back with him. */
export function shareWithWindows({ dispatch }: AppStore, persistence: Persistence): void {
  const setFocused = (isFocused: boolean) => dispatch({ type: APP_CHANGE_STATUS_APP, payload: { isFocused } });
  inUse.share({
    async leave() {
      Socket.logoutClient();
      setFocused(false);
      await persistence.pause();
    },
    async enter() {
      if (!(await persistence.takeIn())) {
        appWindow.reload();
        return;
      }
      SecureStorage.readAgain();
      setFocused(true);
      // It may have been long.
      void RestV2.refresh();
      const methods = getMethods();
      void dispatch(methods.app.initChat());
      void dispatch(methods.adsubmission.onSendUnsent({}, methods));
      void dispatch(methods.adsubmission.onReturn({}, methods));
    },
  });
}
