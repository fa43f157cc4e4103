import * as SplashScreen from "expo-splash-screen";
import type { LaunchScreen } from "./types";

export const splash: LaunchScreen = {
  keep: () => void SplashScreen.preventAutoHideAsync().catch(() => undefined),
  hide: () => SplashScreen.hide(),
};
