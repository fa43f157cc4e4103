import { bind } from "@/store/bind";
import { offlineActions } from "./actions";
import { OfflineNotice } from "./OfflineNotice";

declare module "@/store/methods" {
  interface MethodRegistry {
    offline: typeof offlineActions;
  }
}

/** Comes with the app itself: without a network its code could not be fetched any more. */
export const OfflineScreen = bind(() => ({}), offlineActions, "offline")(OfflineNotice);
