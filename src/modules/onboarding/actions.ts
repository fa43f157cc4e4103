import { sends } from "@/feature";
import { functionLast } from "@/library/Utils/timing";
import type { Action } from "@/store/types";
import { ONBOARDING_CLOSE, ONBOARDING_FIND_SAFEAREA, ONBOARDING_OPEN_WEB_VIEW, ONBOARDING_STEP } from "./types";

/** The first layouts of a screen may still change. */
const SETTLE_MS = 500;

const onListeneerSafeArea: Action<{ height: number }> = (layout) => async (dispatch) =>
  functionLast("find_safearea", () => dispatch({ type: ONBOARDING_FIND_SAFEAREA, payload: layout }), SETTLE_MS);

export const onboardingActions = {
  onClose: sends(ONBOARDING_CLOSE),
  onListenAnalyticsStep: sends(ONBOARDING_STEP, ({ step }: { step: number }) => ({ step })),
  onListeneerSafeArea,
  onOpenWeb: sends(ONBOARDING_OPEN_WEB_VIEW, ({ uri }: { uri: string }) => ({ uri })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    onboarding: typeof onboardingActions;
  }
}
