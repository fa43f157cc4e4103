import { BackHandler } from "react-native";
import type { BackButton } from "./types";

export const back: BackButton = {
  listen(listener) {
    const subscription = BackHandler.addEventListener("hardwareBackPress", listener);
    return () => subscription.remove();
  },
  exitApp: () => BackHandler.exitApp(),
  onReturn: () => () => undefined,
};
