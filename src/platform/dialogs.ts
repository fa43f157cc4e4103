// biome-ignore lint/correctness/useReactNativePlatformComponents: iOS has a file of its own beside this one
import { Alert, ToastAndroid } from "react-native";
import type { AlertButton, Dialogs } from "./types";

/** An Android alert shows at most three buttons and drops the others. */
const MAX_BUTTONS = 3;

function show(title: string, message: string, buttons: AlertButton[], cancelable: boolean): void {
  const hasMore = buttons.length > MAX_BUTTONS;
  const shown = hasMore ? buttons.slice(0, MAX_BUTTONS - 1) : buttons;
  const more = () => show(title, message, buttons.slice(shown.length), cancelable);
  const cancel = buttons.find((button) => button.style === "cancel");
  Alert.alert(title, message, hasMore ? [...shown, { text: "Ещё", onPress: more }] : shown, {
    cancelable,
    onDismiss: () => cancel?.onPress?.(),
  });
}

export const dialogs: Dialogs = {
  // Android would show an alert without buttons, which nothing can close.
  alert: (title, message, buttons, options) =>
    show(title, message, buttons.length > 0 ? buttons : [{ text: "OK" }], options?.cancelable ?? false),

  actionSheet({ title = "", options, cancelButtonIndex }, picked) {
    const buttons = options.map((text, index): AlertButton => {
      const style = index === cancelButtonIndex ? "cancel" : "default";
      return { text, style, onPress: () => picked(index) };
    });
    show(title, "", buttons, true);
  },

  toastShort: (text) => ToastAndroid.show(text, ToastAndroid.SHORT),
};
