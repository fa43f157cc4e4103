import { type UIEvent, useEffect, useEffectEvent, useRef, useState } from "react";
import { type ScrollViewProps, StyleSheet, View } from "react-native";
import { createListeners } from "./listeners";
import { type Pages, pageAt } from "./pageAt";
import { pullByMouse } from "./pullByMouse";

function moving() {
  let value = 0;
  const { add: listen, tell } = createListeners<number>();
  return {
    get: () => value,
    set(next: number) {
      value = next;
      tell(next);
    },
    listen,
  };
}

export type Moving = ReturnType<typeof moving>;

export const useMoving = (): Moving => useState(moving)[0];

export function usePage(offset: Moving, pages: Pages, onPage?: (page: number) => void): Moving {
  const current = useMoving();
  const follow = useEffectEvent((x: number) => {
    const page = pageAt(x, pages);
    if (page === current.get()) return;
    current.set(page);
    onPage?.(page);
  });
  useEffect(() => offset.listen((x) => follow(x)), [offset]);
  return current;
}

export interface SlideRowProps extends Omit<ScrollViewProps, "horizontal" | "onScroll"> {
  offset: Moving;
  isPaged: boolean;
}

/**
 * Lists show a row in each entry, so it is one element, which the browser scrolls, and not the toolkit's scroll view. It
 * is as long as the cells that were built.
 */
export function SlideRow({ offset, isPaged, scrollEnabled = true, style, children, ...rest }: SlideRowProps) {
  const row = useRef<View>(null);
  useEffect(() => (scrollEnabled ? pullByMouse(row.current) : undefined), [scrollEnabled]);
  const follow: object = {
    onScroll: ({ currentTarget }: UIEvent<HTMLElement>) => offset.set(currentTarget.scrollLeft),
  };
  return (
    <View
      {...rest}
      {...follow}
      ref={row}
      style={[styles.row, isPaged && styles.paged, !scrollEnabled && styles.still, style]}
    >
      {children}
    </View>
  );
}

const css: Record<"row" | "paged", object> = {
  row: {
    flexDirection: "row",
    overflowX: "auto",
    overflowY: "hidden",
    scrollbarWidth: "none",
    // What is around the row may be cut off.
    outlineOffset: -3,
    // Those outside the window cost nothing but their place.
    contentVisibility: "auto",
  },
  paged: { scrollSnapType: "x mandatory" },
};
const styles = StyleSheet.create({ ...css, still: { overflow: "hidden" } });
