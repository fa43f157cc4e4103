import { ActionSheetIOS, Alert } from "react-native";
import { underSystemPage } from "./phone/systemPages";
import type { Dialogs } from "./types";

export const dialogs: Dialogs = {
  alert: (title, message, buttons) => Alert.alert(title, message, buttons),
  actionSheet: (options, picked) =>
    void underSystemPage(
      () => new Promise<number>((resolve) => ActionSheetIOS.showActionSheetWithOptions(options, resolve)),
    ).then(picked),
};
