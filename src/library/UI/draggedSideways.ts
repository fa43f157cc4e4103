import type { ViewStyle } from "react-native";

/** Browsers handle only vertical panning and leave horizontal drags to the view. */
export const draggedSideways: ViewStyle & Record<string, unknown> = { touchAction: "pan-y", userSelect: "none" };
