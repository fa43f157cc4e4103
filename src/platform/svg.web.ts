import { createElement } from "react";
import { View } from "react-native";
import type { SvgProps } from "react-native-svg";

export type { SvgProps };

interface CanvasProps extends Pick<SvgProps, "children" | "style" | "viewBox"> {
  fill?: string;
  width?: number;
  height?: number;
}

/** Browsers draw by themselves; the toolkit only places the drawing. */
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
