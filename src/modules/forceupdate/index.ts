import { dark, dismissModal, type Feature, fullScreen, laterCode, modal } from "@/feature";
import { AppUpdater } from "@/services/AppUpdater";
import { Navigation } from "@/services/Navigation";
import { APP_FORCE_UPDATE } from "@/store/app/types";
import { inAppUpdate } from "./reducer";
import { FORCEUPDATE_CLOSE } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** Offers a newer version of the app, or asks for it. */
export const forceupdate = {
  actions: { forceupdate: group("forceupdateActions") },
  screens: { forceupdate: screen("ForceupdateScreen") },
  slices: { inAppUpdate },
  stays: { inAppUpdate: { why: "an update is the device's" } },
  nav: {
    [APP_FORCE_UPDATE]: modal("forceupdate", {
      options: { ...fullScreen, ...dark },
      // A version that the servers no longer support shows nothing else.
      before: () => Navigation.hold("forceupdate", () => !AppUpdater.isSoftUpdate()),
    }),
    [FORCEUPDATE_CLOSE]: dismissModal("forceupdate"),
  },
} satisfies Feature;
