import type { ViewStyle } from "react-native";

/** A browser scrolls the page with fingers that move up or down, and leaves the others to the view. */
export const draggedSideways: ViewStyle & Record<string, unknown> = { touchAction: "pan-y", userSelect: "none" };
