import { appWindow } from "@/platform/appWindow";
import { inUse } from "@/platform/inUse";
import { SecureStorage } from "@/services/SecureStorage";
import { Socket } from "@/services/Socket";
import { getMethods } from "@/store/methods";
import type { Persistence } from "@/store/persist";
import type { AppStore } from "@/store/types";

/** Hands the stored state over when the user turns to another window of his browser, and takes it back with him. */
export function shareWithWindows({ dispatch }: AppStore, persistence: Persistence): void {
  inUse.share({
    async leave(isLate) {
      if (!isLate) await persistence.flush();
      persistence.pause();
      Socket.logoutClient();
    },
    async enter() {
      if (!(await persistence.takeIn())) {
        // Somebody else has signed in, or nobody is left: nothing that stands here is his.
        appWindow.reload();
        await new Promise(() => undefined);
      }
      await SecureStorage.readAgain();
      inUse.whenHere(() => {
        const methods = getMethods();
        void dispatch(methods.app.initChat());
        void dispatch(methods.adsubmission.onSendUnsent({}, methods));
      });
    },
  });
}
