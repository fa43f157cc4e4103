import { isProduction } from "./productSettings";
import type { AppMetrica, FirebaseAnalytics, VendorCall } from "./types";

const MAX_CALLS = 1000;

/** Nothing is sent. Outside production bundles the calls are recorded, so that tests can check them. */
const isRecording = !isProduction;
export const vendorCalls: VendorCall[] = [];

function record(to: string, call: string, ...details: unknown[]): void {
  if (!isRecording) return;
  vendorCalls.push({ to, call, details });
  if (vendorCalls.length > MAX_CALLS) vendorCalls.shift();
}

export const appMetrica: AppMetrica = {
  isAvailable: isRecording,
  activate: (options) => record("appMetrica", "activate", options),
  reportEvent: (name, params) => record("appMetrica", "reportEvent", name, params),
};

export const firebaseAnalytics: FirebaseAnalytics = {
  isAvailable: isRecording,
  logEvent: (name, params) => record("firebase", "logEvent", name, params),
  logScreenView: (screen) => record("firebase", "logScreenView", screen),
  setUserId: async (id) => record("firebase", "setUserId", id),
  setUserProperties: async (properties) => record("firebase", "setUserProperties", properties),
};
