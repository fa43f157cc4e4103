import * as IntentLauncher from "expo-intent-launcher";
import * as WebBrowser from "expo-web-browser";
import { Linking, Platform } from "react-native";
import { assertOpenable } from "./linkScheme";
import { productSettings } from "./productSettings";
import type { Links } from "./types";

/** Links with this scheme name an Android app by its package, and only that app opens them: the bank's. */
const hostOf = (scheme: string) => (scheme === "android-app" ? productSettings.bankPackage : "");

const canOpen = (scheme: string) => Linking.canOpenURL(`${scheme}://${hostOf(scheme)}`);

async function openSettings(): Promise<void> {
  await Linking.openSettings();
}

export const links: Links = {
  async open(url) {
    assertOpenable(url);
    await Linking.openURL(url);
  },
  initialUrl: () => Linking.getInitialURL(),
  onUrl(listener) {
    const subscription = Linking.addEventListener("url", listener);
    return () => subscription.remove();
  },
  // Neither system lists installed apps by name, but both know whether an app opens links with a certain scheme.
  isAppInstalled: canOpen,
  canOpen,
  browser: {
    async isAvailable() {
      if (Platform.OS !== "android") return true;
      const { browserPackages } = await WebBrowser.getCustomTabsSupportingBrowsersAsync();
      return browserPackages.length > 0;
    },
    async open(url, options = {}) {
      assertOpenable(url);
      const { isFullScreen, ...look } = options;
      await WebBrowser.openBrowserAsync(url, {
        ...look,
        ...(isFullScreen && { presentationStyle: WebBrowser.WebBrowserPresentationStyle.FULL_SCREEN }),
      });
    },
  },
  settings: {
    async section(type) {
      if (type !== "appDetailsSettings") throw new Error(`No section "${type}" in the settings`);
      await openSettings();
    },
    appDetails: openSettings,
    async general() {
      if (Platform.OS === "android") await IntentLauncher.startActivityAsync(IntentLauncher.ActivityAction.SETTINGS);
      else await openSettings();
    },
  },
};
