import Constants from "expo-constants";
import { buildSettings } from "./productSettings";
import type { Device } from "./types";
import { uuid4 } from "./uuid";

const APP = "ru.velora.app";
const BUILDS = ["prod", "staging", "debug", "autotesting"];
const ID_ENTRY = "velora.device";

/** Read once, so that the app stays the same system and build whatever happens to the address. */
const query = new URLSearchParams(window.location.search);
const os = (query.get("os") || process.env.EXPO_PUBLIC_OS) === "ios" ? "ios" : "android";
const asked = query.get("build") || process.env.EXPO_PUBLIC_BUILD || "";
const build = BUILDS.includes(asked) ? asked : "debug";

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

const isApiNamed = Boolean(process.env.EXPO_PUBLIC_API_HOST || process.env.EXPO_PUBLIC_STAGING_API_HOST);
const { protocol, host } = new URL(process.env.EXPO_PUBLIC_STAND || window.location.origin);

export const device: Device = {
  os,
  hasNotch: false,
  bundleId: build === "prod" ? APP : `${APP}.${build}`,
  versionName: Constants.expoConfig?.version ?? "",
  build: buildSettings,
  server: isApiNamed ? undefined : { scheme: protocol.replace(":", ""), host },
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
