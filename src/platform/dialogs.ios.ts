import { ActionSheetIOS, Alert } from "react-native";
import type { Dialogs } from "./types";

const TOAST_MS = 2000;

export const dialogs: Dialogs = {
  alert: (title, message, buttons) => Alert.alert(title, message, buttons),
  actionSheet: (options, picked) => ActionSheetIOS.showActionSheetWithOptions(options, picked),

  /** iOS has no toasts; a sheet is the one thing there that the app can also close by itself. */
  toastShort(text) {
    const timer = setTimeout(() => ActionSheetIOS.dismissActionSheet(), TOAST_MS);
    ActionSheetIOS.showActionSheetWithOptions({ title: text, options: ["OK"], cancelButtonIndex: 0 }, () =>
      clearTimeout(timer),
    );
  },
};
