import type { WebPage } from "@/store/app/types";

export const ONBOARDING_CLOSE = "Onboarding/ONBOARDING_CLOSE";
export const ONBOARDING_STEP = "Onboarding/ONBOARDING_STEP";
export const ONBOARDING_OPEN_WEB_VIEW = "Onboarding/ONBOARDING_OPEN_WEB_VIEW";
export const ONBOARDING_FIND_SAFEAREA = "Onboarding/ONBOARDING_FIND_SAFEAREA";
export const ONBOARDING_DISABLE = "Onboarding/ONBOARDING_DISABLE";

declare module "@/store/payloads" {
  interface Payloads {
    [ONBOARDING_CLOSE]: undefined;
    [ONBOARDING_STEP]: { step?: number | string };
    [ONBOARDING_OPEN_WEB_VIEW]: WebPage;
    [ONBOARDING_FIND_SAFEAREA]: { height: number };
    [ONBOARDING_DISABLE]: undefined;
  }
}
