import type { FirebaseAnalytics } from "./analyticsTypes";
import { areVendorCallsKept, keepVendorCall } from "./vendorCalls";

const TO = "firebase";

export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: areVendorCallsKept,
  logEvent: (name, params) => keepVendorCall(TO, "logEvent", name, params),
  logScreenView: (screen) => keepVendorCall(TO, "logScreenView", screen),
  setUserId: async (id) => keepVendorCall(TO, "setUserId", id),
  setUserProperties: async (properties) => keepVendorCall(TO, "setUserProperties", properties),
};
