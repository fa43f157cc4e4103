import * as Application from "expo-application";
import Constants from "expo-constants";
import * as ExpoDevice from "expo-device";
import { getAdvertisingId } from "expo-tracking-transparency";
import { Dimensions, Platform } from "react-native";
import { initialWindowMetrics } from "react-native-safe-area-context";
import { buildSettings } from "./productSettings";
import type { Device } from "./types";

/** The status bar of a phone without a notch is at most this high. */
const PLAIN_STATUS_BAR = 24;

const uniqueId = async (): Promise<string> => {
  if (Platform.OS === "android") return Application.getAndroidId();
  // null until the phone has been unlocked for the first time after a restart.
  return (await Application.getIosIdForVendorAsync()) ?? "";
};

export const device: Device = {
  os: Platform.OS,
  hasNotch: (initialWindowMetrics?.insets.top ?? 0) > PLAIN_STATUS_BAR,
  bundleId: Application.applicationId ?? "",
  versionName: Application.nativeApplicationVersion ?? "",
  build: buildSettings,
  uniqueId,
  webViewUserAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? "",
  hasGoogleServices: () => ExpoDevice.hasPlatformFeatureAsync("com.google.android.feature.GOOGLE_BUILD"),
  hasHuaweiServices: async () => ExpoDevice.manufacturer?.toLowerCase() === "huawei",
  advertisingId: async (kind) => (kind === "gms" && getAdvertisingId()) || "",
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
