import { dismissOverlay, type Feature, light, overlay, sends, touchesPass, transparent } from "@/feature";
import type { Action } from "@/store/types";
import { isNoticeWanted, OfflineNotice } from "./OfflineNotice";
import { OFFLINE_OFF, OFFLINE_ON } from "./types";

const show: Action = () => async (dispatch) => {
  if (isNoticeWanted()) dispatch({ type: OFFLINE_ON });
};

const actions = { show, close: sends(OFFLINE_OFF) };

declare module "@/store/methods" {
  interface MethodRegistry {
    offline: typeof actions;
  }
}

/** The notice that there is no network. All of it comes with the app: then its code could not be fetched any more. */
export const offline = {
  actions: { offline: actions },
  screens: { offline: OfflineNotice },
  nav: {
    [OFFLINE_ON]: overlay("offline", { options: { ...light, ...transparent, ...touchesPass } }),
    [OFFLINE_OFF]: dismissOverlay("offline"),
  },
} satisfies Feature;
