import { dialogs } from "@/platform/dialogs";
import { links } from "@/platform/links";

const OK = "ОК";

/** Each page is tried when the one before it can't be opened. */
export async function openPhoneSettings(type: string): Promise<void> {
  const { page, appDetails, general } = links.settings;
  for (const open of [() => page(type), appDetails, general]) {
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
