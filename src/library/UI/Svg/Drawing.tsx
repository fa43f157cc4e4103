import { StyleSheet } from "react-native";
import { Canvas, Path, type SvgProps } from "@/platform/svg";

interface Props extends SvgProps {
  box: [width: number, height: number];
  path: string;
  paint: string;
  paintOpacity?: number;
}

const sizeOf = (value: unknown) => (typeof value === "number" || typeof value === "string" ? value : undefined);

/** One filled path. Its paint holds, whatever colour is given to the canvas. */
export function Drawing({ box: [boxWidth, boxHeight], path, paint, paintOpacity, ...canvas }: Props) {
  const style = StyleSheet.flatten(canvas.style);
  return (
    <Canvas
      viewBox={`0 0 ${boxWidth} ${boxHeight}`}
      fill="none"
      {...canvas}
      // Phones take the size from the properties only.
      width={canvas.width ?? sizeOf(style?.width) ?? boxWidth}
      height={canvas.height ?? sizeOf(style?.height) ?? boxHeight}
    >
      <Path fillRule="evenodd" clipRule="evenodd" d={path} fill={paint} fillOpacity={paintOpacity} />
    </Canvas>
  );
}
