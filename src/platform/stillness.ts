import { useReducedMotion } from "react-native-reanimated";

/** Whether the user wants the screen to keep still. */
export const useStillness = (): boolean => useReducedMotion();
