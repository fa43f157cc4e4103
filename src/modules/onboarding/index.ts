import { dark, dismissModal, event, type Feature, fullScreen, modal, on } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { APP_SHOW_ONBOARDING } from "@/store/app/types";
import { onboardingActions } from "./actions";
import { OnboardingScreen } from "./OnboardingScreen";
import { ONBOARDING_CLOSE, ONBOARDING_DISABLE, ONBOARDING_STEP } from "./types";

/** What a new user is shown first: its code is there at once, and it stands when the launch screen goes. */
export const onboarding = {
  actions: { onboarding: onboardingActions },
  screens: { onboarding: OnboardingScreen },
  nav: {
    [APP_SHOW_ONBOARDING]: modal("onboarding", {
      // Only its buttons end it: the start waits for them.
      options: {
        ...fullScreen,
        ...dark,
        modal: { swipeToDismiss: false },
        animations: { showModal: { enabled: false } },
      },
    }),
    ...on([ONBOARDING_DISABLE, ONBOARDING_CLOSE], dismissModal("onboarding")),
  },
  reports: {
    [ONBOARDING_STEP]: event(ANALYTICS_EVENT_TYPE.ONBOARDING_STEP, ({ step = "" }) => ({ step })),
    [ONBOARDING_CLOSE]: event(ANALYTICS_EVENT_TYPE.ONBOARDING_CLOSE),
  },
} satisfies Feature;
