import type { ComponentType } from "react";
import { StyleSheet } from "react-native";
import { Canvas, Path, type SvgProps } from "@/platform/svg";

export type Drawing = ComponentType<Pick<SvgProps, "style">>;

interface Props {
  source: Drawing;
  style?: SvgProps["style"];
}

export function Svg({ source: Source, style }: Props) {
  return <Source style={style} />;
}

export const IconsSVG = {
  IC_TRANSFER: (props: SvgProps) => (
    <Drawing
      box={[24, 24]}
      paint="#9CA8B4"
      path="M3 9h13.17l-3.58-3.59L14 4l7 7H3V9ZM21 15H7.83l3.58 3.59L10 20l-7-7h18v2Z"
      {...props}
    />
  ),
  IC_ARROW_RIGHT: (props: SvgProps) => (
    <Drawing
      box={[8, 14]}
      paint="#283844"
      path="M.293.293a1 1 0 0 1 1.414 0l6 6a1 1 0 0 1 0 1.414l-6 6a1 1 0 0 1-1.414-1.414L5.586 7 .293 1.707a1 1 0 0 1 0-1.414Z"
      {...props}
    />
  ),
  IC_REFRESH: (props: SvgProps) => (
    <Drawing
      box={[20, 20]}
      paint="#2D4B7F"
      path="M2 4A10 10 0 1 1 .05 11h2.013A8 8 0 1 0 3.755 5H6v2H0V1h2v3Z"
      {...props}
    />
  ),
  IC_CALENDAR: (props: SvgProps) => (
    <Drawing
      box={[20, 20]}
      paint="#283844"
      path="M5 0h2v2h6V0h2v2h2a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H3a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2h2V0ZM3 8v10h14V8H3Z"
      {...props}
    />
  ),
  IC_EXCLAMATION: (props: SvgProps) => (
    <Drawing
      box={[14, 14]}
      paint="#272B35"
      paintOpacity={0.5}
      path="M7 1.167a5.833 5.833 0 1 1 0 11.666A5.833 5.833 0 0 1 7 1.167ZM7 2.333a4.667 4.667 0 1 0 0 9.334 4.667 4.667 0 0 0 0-9.334ZM6.6 5.9h1.25l-.85 4H5.75l.85-4ZM7.55 3.7a.75.75 0 1 1 0 1.5.75.75 0 0 1 0-1.5Z"
      {...props}
    />
  ),
};

interface DrawingProps extends SvgProps {
  box: [width: number, height: number];
  path: string;
  paint: string;
  paintOpacity?: number;
}

const sizeOf = (value: unknown) => (typeof value === "number" || typeof value === "string" ? value : undefined);

/** One filled path. Its own colour wins over one given to the canvas. */
function Drawing({ box: [boxWidth, boxHeight], path, paint, paintOpacity, ...canvas }: DrawingProps) {
  const style = StyleSheet.flatten(canvas.style);
  return (
    <Canvas
      viewBox={`0 0 ${boxWidth} ${boxHeight}`}
      fill="none"
      {...canvas}
      // On phones the size comes from the props only.
      width={canvas.width ?? sizeOf(style?.width) ?? boxWidth}
      height={canvas.height ?? sizeOf(style?.height) ?? boxHeight}
    >
      <Path fillRule="evenodd" clipRule="evenodd" d={path} fill={paint} fillOpacity={paintOpacity} />
    </Canvas>
  );
}
