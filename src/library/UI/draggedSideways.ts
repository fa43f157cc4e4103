import { StyleSheet } from "react-native";

const css: Record<"draggedSideways", object> = { draggedSideways: { touchAction: "pan-y", userSelect: "none" } };

/** Browsers handle only vertical panning and leave horizontal drags to the view. */
export const { draggedSideways } = StyleSheet.create(css);
