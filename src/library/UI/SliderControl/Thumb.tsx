import type { StyleProp, ViewStyle } from "react-native";
import { keyProps } from "@/platform/keyProps";
import { MotionView } from "@/platform/MotionView";

/** Steps by key; the endless ones lead to the bounds. */
const KEYS: Record<string, number> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};
const ACTIONS: Record<string, number> = { increment: 1, decrement: -1 };

/** A phone tells where a touch is within the innermost view, which has to be the whole control. */
const touched: ViewStyle = { pointerEvents: process.env.EXPO_OS === "web" ? "auto" : "none" };

interface ThumbProps {
  /** Points from the start of the track. */
  place: number;
  /** Milliseconds that it takes to a new place. */
  glide: number;
  isDisabled: boolean;
  style: StyleProp<ViewStyle>;
  name?: string;
  value: number;
  text: string;
  min: number;
  max: number;
  onStep(steps: number): void;
}

export function Thumb({ place, glide, isDisabled, style, name, value, text, min, max, onStep }: ThumbProps) {
  const step = (steps?: number) => {
    if (steps) onStep(steps);
    return steps !== undefined;
  };
  return (
    <MotionView
      accessible
      role="slider"
      focusable={!isDisabled}
      aria-label={name}
      aria-disabled={isDisabled}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value}
      aria-valuetext={text}
      accessibilityActions={[{ name: "increment" }, { name: "decrement" }]}
      onAccessibilityAction={({ nativeEvent }) => step(ACTIONS[nativeEvent.actionName])}
      {...keyProps((key) => step(KEYS[key]))}
      style={[style, touched, { transform: [{ translateX: place }] }]}
      transition={{ of: ["transform"], duration: glide }}
    />
  );
}
