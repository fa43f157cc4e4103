import { log } from "@/library/log";
import { colors } from "@/library/theme";
import { dialogs } from "@/platform/dialogs";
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

const OK = "ОК";

/** Each page is tried when the one before it can't be opened. */
export async function openPhoneSettings(type: string): Promise<void> {
  const { section, appDetails, general } = links.settings;
  for (const open of [() => section(type), appDetails, general]) {
    try {
      await open();
      return;
    } catch {
      // The next page is asked for.
    }
  }
  dialogs.alert("Уведомление", "Перейдите в настройки телефона и выдайте нужные разрешения", [{ text: OK }]);
}

export function askForSettings(title: string, message: string, open: () => void): void {
  const buttons = [
    { text: OK, onPress: open },
    { text: "Отмена", style: "cancel" as const },
  ];
  dialogs.alert(title, message, buttons, { cancelable: true });
}
