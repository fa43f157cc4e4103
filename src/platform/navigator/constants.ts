import { initialWindowMetrics } from "react-native-safe-area-context";
import { TAB_BAR_HEIGHT } from "./tokens";
import type { NavigatorConstants } from "./types";

/** The app draws its own headers, so the top bar has no height. */
export async function readConstants(): Promise<NavigatorConstants> {
  const { top = 0, bottom = 0 } = initialWindowMetrics?.insets ?? {};
  return { statusBarHeight: top, topBarHeight: 0, bottomTabsHeight: TAB_BAR_HEIGHT + bottom };
}
