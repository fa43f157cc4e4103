import * as Application from "expo-application";
import Constants from "expo-constants";
import * as ExpoDevice from "expo-device";
import { getAdvertisingId } from "expo-tracking-transparency";
import { Dimensions, Platform } from "react-native";
import { initialWindowMetrics } from "react-native-safe-area-context";
import { isPackageInstalled } from "./phone/isPackageInstalled";
import { buildSettings, isProduction, serverAt } from "./productSettings";
import { storage } from "./storage";
import type { Device } from "./types";

/** The status bar of a phone without a notch is at most this high. */
const PLAIN_STATUS_BAR = 24;

const uniqueId = async (): Promise<string> => {
  if (Platform.OS === "android") return Application.getAndroidId();
  // null until the phone has been unlocked for the first time after a restart.
  return (await Application.getIosIdForVendorAsync()) ?? "";
};

const AD_ID = "advertisingId";
const UNTIL_STARTED_MS = 20_000;

/**
 * The Android module stops the JS thread until the Play services have answered. So only the first start asks at once;
 * later ones take what was last known, and ask again when they have long started, since the user may reset the id.
 */
async function advertisingId(): Promise<string> {
  if (Platform.OS === "ios") return getAdvertisingId() ?? "";
  const ask = async () => {
    const id = getAdvertisingId() ?? "";
    await storage.set(AD_ID, id);
    return id;
  };
  const known = await storage.get(AD_ID);
  if (known === null) return ask();
  setTimeout(() => ask().catch(() => undefined), UNTIL_STARTED_MS);
  return known;
}

export const device: Device = {
  os: Platform.OS,
  hasNotch: (initialWindowMetrics?.insets.top ?? 0) > PLAIN_STATUS_BAR,
  bundleId: Application.applicationId ?? "",
  versionName: Application.nativeApplicationVersion ?? "",
  build: buildSettings,
  server: serverAt(isProduction ? "" : process.env.EXPO_PUBLIC_STAND || ""),
  uniqueId,
  webViewUserAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? "",
  hasGoogleServices: () => isPackageInstalled("com.google.android.gms"),
  hasHuaweiServices: async () => ExpoDevice.manufacturer?.toLowerCase() === "huawei",
  advertisingId: async (kind) => (kind === "gms" ? advertisingId() : ""),
  timeZone: () => Intl.DateTimeFormat().resolvedOptions().timeZone,
  window: () => Dimensions.get("window"),
  facts: async () => ({
    api_level: ExpoDevice.platformApiLevel ?? "",
    brand_mobile: ExpoDevice.brand ?? "",
    model: ExpoDevice.modelName ?? "",
    system_name: ExpoDevice.osName ?? "",
    system_version: ExpoDevice.osVersion ?? "",
    abis: ExpoDevice.supportedCpuArchitectures ?? [],
  }),
};
