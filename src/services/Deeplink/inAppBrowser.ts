import { log } from "@/library/log";
import { colors } from "@/library/theme";
import { links } from "@/platform/links";
import { Platform } from "@/services/Platform";

/** Shows a page over the app; where that can't be done, the system opens it. */
export async function openInAppBrowser(uri: string): Promise<void> {
  try {
    if (await links.browser.isAvailable()) {
      await links.browser.open(uri, {
        dismissButtonStyle: "cancel",
        toolbarColor: colors.MAIN,
        controlsColor: colors.TEXT_HEADER,
        secondaryToolbarColor: colors.TEXT_HEADER,
        readerMode: false,
        isFullScreen: true,
        showTitle: true,
        enableBarCollapsing: Platform.PlatformType.isAndroid,
        enableDefaultShareMenuItem: true,
      });
      return;
    }
  } catch (error) {
    log("@deepLink", "error", String(error));
  }
  await links.open(uri);
}
