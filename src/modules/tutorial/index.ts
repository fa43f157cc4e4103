import { dark, dismissOverlay, type Feature, notBuiltScreen, overlay, transparent } from "@/feature";
import { APP_START_TUTORIAL } from "@/store/app/types";
import { TUTORIAL_CLOSE } from "./types";

/** Points at what a seller needs. */
export const tutorial = {
  screens: { tutorial: notBuiltScreen("tutorial", TUTORIAL_CLOSE) },
  nav: {
    [APP_START_TUTORIAL]: overlay("tutorial", {
      options: { ...dark, ...transparent },
      properties: ({ mod }) => ({ mod }),
    }),
    [TUTORIAL_CLOSE]: dismissOverlay("tutorial"),
  },
} satisfies Feature;
