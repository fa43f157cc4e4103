import { dark, dismissModal, type Feature, fullScreen, modal, notBuiltScreen } from "@/feature";
import { APP_FORCE_UPDATE } from "@/store/app/types";
import { inAppUpdate } from "./reducer";
import { FORCEUPDATE_CLOSE } from "./types";

/** Offers a newer version of the app, or asks for it. */
export const forceupdate = {
  screens: { forceupdate: notBuiltScreen("forceupdate", FORCEUPDATE_CLOSE) },
  slices: { inAppUpdate },
  nav: {
    [APP_FORCE_UPDATE]: modal("forceupdate", { options: { ...fullScreen, ...dark } }),
    [FORCEUPDATE_CLOSE]: dismissModal("forceupdate"),
  },
} satisfies Feature;
