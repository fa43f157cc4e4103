import { useState } from "react";
import type { LayoutChangeEvent } from "react-native";

const PARTS = { header: 0, content: 0, footer: 0 };
type Part = keyof typeof PARTS;

/** Smaller differences come from measuring. */
const JITTER = 5;

/** The part's next height: it follows its content when that grows, but doesn't shrink with it. */
export const grow = (known: number, measured: number): number =>
  Math.round(measured / JITTER) * JITTER >= known ? Math.round(measured) : known;

/** Measures the parts of a sheet. */
export function useHeights() {
  const [heights, setHeights] = useState(PARTS);
  return {
    heights,
    measure:
      (part: Part) =>
      ({ nativeEvent }: LayoutChangeEvent) =>
        setHeights((known) => ({ ...known, [part]: grow(known[part], nativeEvent.layout.height) })),
  };
}
