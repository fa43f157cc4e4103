import type { AppMetrica, FirebaseAnalytics, VendorCall } from "./types";

// The vendors' kits aren't part of this build.

export const appMetrica: AppMetrica = { isAvailable: false, activate() {}, reportEvent() {} };

export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: false,
  logEvent() {},
  logScreenView() {},
  async setUserId() {},
  async setUserProperties() {},
};

/** What the vendors were sent, for developers and tests. Only the browser records it. */
export const vendorCalls: VendorCall[] = [];
