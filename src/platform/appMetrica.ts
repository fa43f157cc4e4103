import type { AppMetrica } from "./analyticsTypes";

/** The vendor's kit isn't part of this build. */
export const appMetrica: AppMetrica = { isAvailable: false, activate() {}, reportEvent() {} };
