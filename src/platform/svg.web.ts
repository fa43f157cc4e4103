import { createElement } from "react";
import { View, type ViewStyle } from "react-native";
import type { SvgProps } from "react-native-svg";
import type { GradientLine } from "./svg";

interface CanvasProps extends Pick<SvgProps, "children" | "style" | "viewBox"> {
  fill?: string;
  width?: number | "100%";
  height?: number | "100%";
}

/** The browser's own SVG elements, in a view that takes React Native's styles. */
export const Canvas = ({ style, ...drawing }: CanvasProps) =>
  createElement(
    View,
    { style: [{ width: drawing.width, height: drawing.height }, style] },
    createElement("svg", drawing),
  );

export const Defs = "defs";
export const Line = "line";
export const LinearGradient = "linearGradient";
export const Path = "path";
export const Rect = "rect";
export const Stop = "stop";

/** A CSS gradient costs the browser much less than an SVG. */
export function gradientStyle({ colors, start, end }: GradientLine): ViewStyle {
  const degrees = 90 + (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI;
  const shades = colors.length === 1 ? [colors[0], colors[0]] : colors;
  const style: { backgroundImage: string } & ViewStyle = {
    backgroundImage: `linear-gradient(${degrees}deg, ${shades.join(", ")})`,
  };
  return style;
}
