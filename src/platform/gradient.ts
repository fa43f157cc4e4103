import type { ViewStyle } from "react-native";

export interface GradientLine {
  colors: readonly string[];
  /** Fractions of the view, from its top left corner. */
  start: { x: number; y: number };
  end: { x: number; y: number };
}

/** A style that paints the gradient, where the system has one; elsewhere it has to be drawn. */
export const gradientStyle = (_line: GradientLine): ViewStyle | undefined => undefined;
