import Constants from "expo-constants";
import { asked, standAddress } from "./browser/address";
import { buildSettings, serverAt } from "./productSettings";
import type { Device } from "./types";
import { uuid4 } from "./uuid";

const APP = "ru.velora.app";
const BUILDS = ["prod", "staging", "debug", "autotesting"];
const ID_ENTRY = "velora.device";

const ofBrowser = /iPhone|iPad/.test(navigator.userAgent) ? "ios" : "android";
const os = (asked("os") || process.env.EXPO_PUBLIC_OS || ofBrowser) === "ios" ? "ios" : "android";
const named = asked("build") || process.env.EXPO_PUBLIC_BUILD || "";
const build = BUILDS.includes(named) ? named : "debug";

const storedId = (): string => {
  const fresh = uuid4();
  try {
    const stored = localStorage.getItem(ID_ENTRY);
    if (stored) return stored;
    localStorage.setItem(ID_ENTRY, fresh);
  } catch {
    // A browser that stores nothing gets a new id each time the app is loaded.
  }
  return fresh;
};
let id: string | undefined;

export const device: Device = {
  os,
  hasNotch: false,
  bundleId: build === "prod" ? APP : `${APP}.${build}`,
  versionName: Constants.expoConfig?.version ?? "",
  build: buildSettings,
  server: serverAt(standAddress),
  async uniqueId() {
    id ??= storedId();
    return id;
  },
  webViewUserAgent: async () => navigator.userAgent,
  hasGoogleServices: async () => true,
  hasHuaweiServices: async () => false,
  advertisingId: async () => "",
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
  window: () => ({ width: window.innerWidth, height: window.innerHeight }),
  facts: async () => ({
    api_level: "",
    brand_mobile: navigator.vendor,
    model: "",
    system_name: os === "ios" ? "iOS" : "Android",
    system_version: "",
    abis: [],
  }),
};
