import type { AppMetrica } from "./analyticsTypes";
import { areVendorCallsKept, keepVendorCall } from "./vendorCalls";

const TO = "appMetrica";

export const appMetrica: AppMetrica = {
  isAvailable: areVendorCallsKept,
  activate: (options) => keepVendorCall(TO, "activate", options),
  reportEvent: (name, params) => keepVendorCall(TO, "reportEvent", name, params),
};
