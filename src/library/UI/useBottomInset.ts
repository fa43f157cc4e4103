import { useContext } from "react";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { Theme } from "@/library/theme";

/** What the system's bar covers of the end of this view; nothing where a panel stands there, or the keyboard. */
export const useBarBelow = (): number => useContext(SafeAreaInsetsContext)?.bottom ?? 0;

/** What a panel at the bottom adds to its usual margin to keep clear of the system's bar. */
export const useBottomInset = (): number => Math.max(0, useBarBelow() - Theme.theme.simple.margin.normal);
