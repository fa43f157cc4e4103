import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";
import { Theme } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { SEARCH_BAR_TOP_OFFSET } from "../../types";
import { MOVE_MS } from "./constants";
import { StaticSearchBar } from "./StaticSearchBar";

interface AnimatedSearchBarProps extends ComponentProps<typeof StaticSearchBar> {
  /** Where the bar lies in the scrolled content; nothing is drawn until that is known. */
  searchBarYOffset?: number;
  /** How far the content was scrolled when the bar left it. */
  scrollY: number;
  isAtTop: boolean;
}

const EASE = [0.25, 0.1, 0.25, 1] as const;

/** The bar on its way between its place in the content and that of the suggestions' field. */
export function AnimatedSearchBar({ searchBarYOffset, scrollY, isAtTop, ...bar }: AnimatedSearchBarProps) {
  if (searchBarYOffset === undefined) return null;
  const { statusBarHeight = 0, topBarHeight = 0 } = Theme.theme.constants ?? {};
  const shift = isAtTop ? SEARCH_BAR_TOP_OFFSET - searchBarYOffset - topBarHeight : -scrollY;
  return (
    <MotionView
      style={[
        styles.bar,
        { top: searchBarYOffset + statusBarHeight + topBarHeight, transform: [{ translateY: shift }] },
      ]}
      transition={{ of: ["transform"], duration: MOVE_MS, curve: EASE }}
    >
      <StaticSearchBar {...bar} />
    </MotionView>
  );
}

const styles = StyleSheet.create({ bar: { position: "absolute", left: 0, right: 0, zIndex: 10, elevation: 3 } });
