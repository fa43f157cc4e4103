import * as SplashScreen from "expo-splash-screen";
import type { LaunchScreen } from "./types";

// Without this the system takes the launch screen away as soon as anything is drawn.
SplashScreen.preventAutoHideAsync().catch(() => undefined);

export const splash: LaunchScreen = { hide: () => SplashScreen.hide() };
