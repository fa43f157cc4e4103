import type { FirebaseAnalytics } from "./analyticsTypes";

/** The vendor's kit isn't part of this build. */
export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: false,
  logEvent() {},
  logScreenView() {},
  async setUserId() {},
  async setUserProperties() {},
};
