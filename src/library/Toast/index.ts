import { device } from "@/platform/device";
import { dialogs } from "@/platform/dialogs";
import type { AlertButton } from "@/platform/types";
import { connections } from "../connections";
import { I } from "../I";

export type { AlertButton };

interface AlertOptions {
  title?: string;
  message?: string;
  buttons?: AlertButton[];
  options?: { cancelable?: boolean };
  /** iOS shows an action sheet without it. */
  typeIos?: "alert";
}

/** After its alert was closed, the same message isn't shown again for this time. */
const HOLD_MS = 3000;
const shown = new Set<string>();

const orDefault = (message: string | null | undefined): string => message || I.text("Что-то пошло не так");

function showSheet(title: string | undefined, buttons: AlertButton[]): void {
  const lastOf = (style: AlertButton["style"]) => {
    const index = buttons.findLastIndex((button) => button.style === style);
    return index < 0 ? undefined : index;
  };
  dialogs.actionSheet(
    {
      title,
      options: buttons.map(({ text = "" }) => text),
      cancelButtonIndex: lastOf("cancel"),
      destructiveButtonIndex: lastOf("destructive"),
    },
    (index) => buttons[index]?.onPress?.(),
  );
}

/** The system's alerts, action sheets and toasts. */
export const Toast = {
  alert({ title, message, buttons = [], options, typeIos }: AlertOptions): void {
    if (device.os === "ios" && typeIos !== "alert") showSheet(title, buttons);
    else dialogs.alert(title ?? "", message ?? "", buttons, options);
  },

  /** The system's toast, or the app's own where the system has none. */
  short(text: string): void {
    if (dialogs.toastShort) dialogs.toastShort(text);
    else connections.showToast?.(text);
  },

  /** An alert that only its buttons close, and that isn't shown again while its message is up. */
  requestAlert(message?: string | null, title?: string, buttons: AlertButton[] = []): void {
    const text = orDefault(message);
    if (shown.has(text)) return;
    shown.add(text);
    // Without a button of our own we would not notice that the alert was closed.
    const given = buttons.length > 0 ? buttons : [{}];
    dialogs.alert(
      title ?? "",
      text,
      given.map((button: AlertButton) => ({
        text: button.text || I.text("OK"),
        style: button.style ?? "default",
        onPress() {
          setTimeout(() => shown.delete(text), HOLD_MS);
          button.onPress?.();
        },
      })),
      { cancelable: false },
    );
  },

  /** Rejects, without a value, when the user cancels. */
  asyncRequestAlert: (title: string, message = ""): Promise<void> =>
    new Promise((resolve, reject) => {
      dialogs.alert(title, message, [
        { text: I.text("Отмена"), style: "cancel", onPress: () => reject() },
        { text: I.text("OK"), onPress: () => resolve() },
      ]);
    }),

  /** A short toast, or with a title, even an empty one, an alert. */
  show(message?: string | null, title?: string | null, ...buttons: AlertButton[]): void {
    if (title === undefined || title === null) Toast.short(orDefault(message));
    else Toast.requestAlert(message, title, buttons);
  },
};
