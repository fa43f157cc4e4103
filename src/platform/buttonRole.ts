import type { Ref } from "react";
import type { View } from "react-native";

/** Properties that make a touchable a button for screen readers. */
export const buttonRole = (ref?: Ref<View>) => ({ ref, role: "button" as const });
