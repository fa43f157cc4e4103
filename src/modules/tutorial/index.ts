import { dark, dismissOverlay, type Feature, laterCode, overlay, transparent } from "@/feature";
import { APP_START_TUTORIAL } from "@/store/app/types";
import { TUTORIAL_CLOSE } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** Points at what a seller needs. */
export const tutorial = {
  actions: { tutorial: group("tutorialActions") },
  screens: { tutorial: screen("TutorialScreen", { isClear: true }) },
  nav: {
    [APP_START_TUTORIAL]: overlay("tutorial", {
      options: { ...dark, ...transparent },
      properties: ({ mod }) => ({ mod }),
    }),
    [TUTORIAL_CLOSE]: dismissOverlay("tutorial"),
  },
} satisfies Feature;
