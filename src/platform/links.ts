import * as IntentLauncher from "expo-intent-launcher";
import * as WebBrowser from "expo-web-browser";
import { Linking, Platform } from "react-native";
import { expectBurst } from "./BurstGuard";
import { assertOpenable, isWeb, readUrl } from "./linkScheme";
import { isPackageInstalled } from "./phone/isPackageInstalled";
import { underSystemPage } from "./phone/systemPages";
import { productSettings, webHost } from "./productSettings";
import type { Links } from "./types";

/**
 * Neither system lists installed apps by name, but both know whether an app opens links with a certain scheme. Links that
 * name an Android app by its package have one that no app declares: there the bank's package itself is asked for.
 */
async function canOpen(link: string): Promise<boolean> {
  if (link !== "android-app") return Linking.canOpenURL(link.includes("://") ? link : `${link}://`);
  return isPackageInstalled(productSettings.bankPackage);
}

/**
 * Android would lead links to the product's site back to the app, which has no screen for what it gives away. So they are
 * for a browser by name. undefined on a phone without one.
 */
async function findBrowser(): Promise<string | undefined> {
  const { browserPackages, preferredBrowserPackage } = await WebBrowser.getCustomTabsSupportingBrowsersAsync();
  return preferredBrowserPackage || browserPackages[0];
}

async function openSettings(): Promise<void> {
  await Linking.openSettings();
}

/** iOS takes what stands before "\@" for somebody's name, and goes to the host behind it. All others read "\" as "/". */
function toOpenable(link: string): string {
  assertOpenable(link);
  expectBurst();
  return isWeb(link) ? link.replace(/^[^?#]+/, (page) => page.replaceAll("\\", "/")) : link;
}

export const links: Links = {
  async open(link) {
    const url = toOpenable(link);
    const isReturning = Platform.OS === "android" && isWeb(url) && readUrl(url)?.hostname === webHost;
    const browserPackage = isReturning ? await findBrowser() : undefined;
    if (browserPackage) await WebBrowser.openBrowserAsync(url, { browserPackage });
    else await Linking.openURL(url);
  },
  awaitPage: () => () => undefined,
  initialUrl: () => Linking.getInitialURL(),
  onUrl(listener) {
    const subscription = Linking.addEventListener("url", (event) => {
      // iOS leaves the browser that lies over the app in front of what the link opens.
      if (Platform.OS === "ios") WebBrowser.dismissBrowser().catch(() => undefined);
      listener(event);
    });
    return () => subscription.remove();
  },
  isAppInstalled: canOpen,
  canOpen,
  browser: {
    isAvailable: async () => Platform.OS !== "android" || (await findBrowser()) !== undefined,
    async open(link, options = {}) {
      const url = toOpenable(link);
      const { isFullScreen, ...look } = options;
      const browserPackage = Platform.OS === "android" ? await findBrowser() : undefined;
      await underSystemPage(() =>
        WebBrowser.openBrowserAsync(url, {
          ...look,
          ...(browserPackage && { browserPackage }),
          ...(isFullScreen && { presentationStyle: WebBrowser.WebBrowserPresentationStyle.FULL_SCREEN }),
        }),
      );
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
