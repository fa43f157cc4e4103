import { initialWindowMetrics } from "react-native-safe-area-context";
import type { NavigatorConstants } from "./types";

export const TAB_BAR_HEIGHT = 56;
export const TAB_ICON_SIZE = 24;
export const TRANSITION_MS = 220;

/** The top bar has no height, since the app draws its own headers. */
export async function readConstants(): Promise<NavigatorConstants> {
  const { top = 0, bottom = 0 } = initialWindowMetrics?.insets ?? {};
  return { statusBarHeight: top, topBarHeight: 0, bottomTabsHeight: TAB_BAR_HEIGHT + bottom };
}
