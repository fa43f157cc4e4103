import { useId } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { gradientStyle } from "@/platform/gradient";
import { Canvas, Defs, LinearGradient as Gradient, Rect, Stop } from "@/platform/svg";
import { getRgb } from "./getRgb";

interface Point {
  x: number;
  y: number;
}

export interface LinearGradientProps {
  colors?: readonly string[];
  /** Fractions of the view, from its top left corner. */
  start?: Point;
  end?: Point;
  /** Accepted, but the colours stay evenly spaced. */
  locations?: readonly number[];
  /** Corner radius. */
  rx?: number;
  pointerEvents?: ViewStyle["pointerEvents"];
  style?: StyleProp<ViewStyle>;
}

/** The ways that a gradient can take beside its usual one, which leads up. */
export const DOWNWARDS = { start: { x: 0, y: 0 }, end: { x: 0, y: 1 } };
export const RIGHTWARDS = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };

const WHITE_TO_CLEAR = ["rgba(255,255,255, 1)", "rgba(255,255,255, 0)"];

export function LinearGradient({
  colors = WHITE_TO_CLEAR,
  start = { x: 0, y: 1 },
  end = { x: 0, y: 0 },
  rx = 0,
  pointerEvents,
  style,
}: LinearGradientProps) {
  const styles = useStyles(createStyles);
  // Ids are common to the whole page; those of React hold signs that a reference to them can't.
  const id = `grad${useId().replace(/\W/g, "")}`;
  const painted = gradientStyle({ colors, start, end });
  if (painted) {
    return <View style={[painted, rx > 0 && { borderRadius: rx }, style, pointerEvents && { pointerEvents }]} />;
  }
  return (
    <View style={[style, pointerEvents && { pointerEvents }]}>
      <Canvas style={styles.canvas} width="100%" height="100%">
        <Defs>
          <Gradient id={id} x1={start.x} y1={start.y} x2={end.x} y2={end.y}>
            {colors.map((color, index) => {
              const { rgb, alpha } = getRgb(color);
              const offset = `${(100 * index) / Math.max(colors.length - 1, 1)}%`;
              return <Stop key={offset} offset={offset} stopColor={rgb} stopOpacity={alpha} />;
            })}
          </Gradient>
        </Defs>
        <Rect x={0} y={0} width="100%" height="100%" rx={rx} fill={`url(#${id})`} />
      </Canvas>
    </View>
  );
}

const createStyles = (() => ({ canvas: { position: "absolute", top: 0, left: 0 } })) satisfies StyleFactory;
