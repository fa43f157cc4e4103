import * as SplashScreen from "expo-splash-screen";
import type { LaunchScreen } from "./types";

// Otherwise the system hides the launch screen as soon as anything is rendered.
SplashScreen.preventAutoHideAsync().catch(() => undefined);

export const splash: LaunchScreen = { hide: () => SplashScreen.hide() };
