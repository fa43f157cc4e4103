import type { ViewStyle } from "react-native";

export { Defs, default as Canvas, Line, LinearGradient, Path, Rect, Stop, type SvgProps } from "react-native-svg";

export interface GradientLine {
  colors: readonly string[];
  /** Fractions of the view, from its top left corner. */
  start: { x: number; y: number };
  end: { x: number; y: number };
}

/** A style with the gradient as a background; undefined on phones, where it has to be drawn as an SVG. */
export const gradientStyle = (_line: GradientLine): ViewStyle | undefined => undefined;
