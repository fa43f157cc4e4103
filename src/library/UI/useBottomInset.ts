import { useContext } from "react";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { Theme } from "@/library/theme";
import { Platform } from "@/services/Platform";

/** What the system's bar covers of the end of this view; nothing where a panel stands there, or the keyboard. */
export const useBarBelow = (): number => useContext(SafeAreaInsetsContext)?.bottom ?? 0;

/**
 * What a panel at the bottom adds to its usual margin to keep clear of the system's bar. On iPhones the margin lies in the
 * place of the bar, which is only a line; Android has buttons there, which are pressed by mistake.
 */
export function useBottomInset(): number {
  const bar = useBarBelow();
  return Platform.PlatformType.isAndroid ? bar : Math.max(0, bar - Theme.theme.simple.margin.normal);
}
