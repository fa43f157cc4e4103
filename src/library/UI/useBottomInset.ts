import { useContext } from "react";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { Theme } from "@/library/theme";

/** What a panel at the bottom adds to its usual margin to keep clear of the system's bar. */
export function useBottomInset(): number {
  const insets = useContext(SafeAreaInsetsContext);
  return Math.max(0, (insets?.bottom ?? 0) - Theme.theme.simple.margin.normal);
}
