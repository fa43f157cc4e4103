import { dismissOverlay, type Feature, light, overlay, sends, touchesPass, transparent } from "@/feature";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { OfflineNotice } from "./OfflineNotice";
import { OFFLINE_OFF, OFFLINE_ON } from "./types";

/** These show the state of their own connection. */
const withoutNotice = ["chat", "listchat"];

const show: Action = () => async (dispatch) => {
  if (!withoutNotice.includes(Navigation.getTargetScreen())) dispatch({ type: OFFLINE_ON });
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
