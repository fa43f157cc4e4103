import { dark, dismissModal, event, type Feature, fullScreen, laterCode, modal, on } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { APP_SHOW_ONBOARDING } from "@/store/app/types";
import { ONBOARDING_CLOSE, ONBOARDING_DISABLE, ONBOARDING_STEP } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** What a new user is shown first. */
export const onboarding = {
  actions: { onboarding: group("onboardingActions") },
  screens: { onboarding: screen("OnboardingScreen") },
  nav: {
    [APP_SHOW_ONBOARDING]: modal("onboarding", {
      // Only its buttons end it: the start waits for them.
      options: { ...fullScreen, ...dark, modal: { swipeToDismiss: false } },
    }),
    ...on([ONBOARDING_DISABLE, ONBOARDING_CLOSE], dismissModal("onboarding")),
  },
  reports: {
    [ONBOARDING_STEP]: event(ANALYTICS_EVENT_TYPE.ONBOARDING_STEP, ({ step = "" }) => ({ step })),
    [ONBOARDING_CLOSE]: event(ANALYTICS_EVENT_TYPE.ONBOARDING_CLOSE),
  },
} satisfies Feature;
