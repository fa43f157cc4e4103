import { type UIEvent, useEffect, useEffectEvent, useRef, useState } from "react";
import { type ScrollViewProps, StyleSheet, View } from "react-native";
import { dragByMouse } from "./browser/dragByMouse";
import { createListeners } from "./listeners";
import { type Slides, slideAt } from "./slideAt";

function createSharedNumber() {
  let value = 0;
  const { add: listen, emit } = createListeners<number>();
  return {
    get: () => value,
    set(next: number) {
      value = next;
      emit(next);
    },
    listen,
  };
}

export type SharedNumber = ReturnType<typeof createSharedNumber>;

export const useSharedNumber = (): SharedNumber => useState(createSharedNumber)[0];

export function useSlideIndex(offset: SharedNumber, slides: Slides, onChange?: (index: number) => void): SharedNumber {
  const current = useSharedNumber();
  const follow = useEffectEvent((x: number) => {
    const index = slideAt(x, slides);
    if (index === current.get()) return;
    current.set(index);
    onChange?.(index);
  });
  useEffect(() => offset.listen((x) => follow(x)), [offset]);
  return current;
}

/** Who turns the slides by keys presses the one that he sees. */
function passFocus(row: HTMLElement): void {
  const focused = document.activeElement;
  if (focused === row || !row.contains(focused)) return;
  const slide = row.children[Math.round(row.scrollLeft / row.clientWidth)];
  if (!slide?.contains(focused)) slide?.querySelector<HTMLElement>("[tabindex]")?.focus({ preventScroll: true });
}

export interface SlideRowProps extends Omit<ScrollViewProps, "horizontal" | "onScroll"> {
  offset: SharedNumber;
  isSnapping: boolean;
}

/**
 * A single element that the browser scrolls. Long lists hold a row in each entry, and React Native Web's scroll view
 * would cost several elements for each. The row is only as long as the slides rendered so far.
 */
export function SlideRow({ offset, isSnapping, scrollEnabled = true, style, children, ...rest }: SlideRowProps) {
  const row = useRef<View>(null);
  useEffect(() => (scrollEnabled ? dragByMouse(row.current) : undefined), [scrollEnabled]);
  const follow: object = {
    onScroll({ currentTarget }: UIEvent<HTMLElement>) {
      offset.set(currentTarget.scrollLeft);
      passFocus(currentTarget);
    },
  };
  return (
    <View
      {...rest}
      {...follow}
      ref={row}
      style={[styles.row, isSnapping && styles.snapping, !scrollEnabled && styles.still, style]}
    >
      {children}
    </View>
  );
}

const isSafari = navigator.vendor.startsWith("Apple");
const css: Record<"row" | "snapping" | "overRow", object> = {
  row: {
    flexDirection: "row",
    overflowX: "auto",
    overflowY: "hidden",
    scrollbarWidth: "none",
    // Drawn inside, since whatever surrounds the row may clip it.
    outlineOffset: -3,
    // Rows that are scrolled out of view are neither laid out nor painted. In Safari they would come back at any slide.
    contentVisibility: isSafari ? "visible" : "auto",
  },
  snapping: { scrollSnapType: "x mandatory" },
  overRow: isSafari ? { willChange: "transform" } : {},
};
const styles = StyleSheet.create({ ...css, still: { overflow: "hidden" } });

/** For what lies over a row. Safari may draw the row above it, but for what has a layer of its own. */
export const { overRow } = styles;
