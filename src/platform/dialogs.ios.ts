import { ActionSheetIOS, Alert } from "react-native";
import type { Dialogs } from "./types";

const TOAST_MS = 2000;

export const dialogs: Dialogs = {
  alert: (title, message, buttons) => Alert.alert(title, message, buttons),
  actionSheet: (options, picked) => ActionSheetIOS.showActionSheetWithOptions(options, picked),

  /** iOS has no toasts. An action sheet comes closest: the app can close it without a press. */
  toastShort(text) {
    const timer = setTimeout(() => ActionSheetIOS.dismissActionSheet(), TOAST_MS);
    ActionSheetIOS.showActionSheetWithOptions({ title: text, options: ["OK"], cancelButtonIndex: 0 }, () =>
      clearTimeout(timer),
    );
  },
};
