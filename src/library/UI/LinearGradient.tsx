import { useId } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Canvas, Defs, LinearGradient as Gradient, gradientStyle, Rect, Stop } from "@/platform/svg";

interface Point {
  x: number;
  y: number;
}

interface LinearGradientProps {
  colors?: readonly string[];
  /** As fractions of the view from its top left corner. */
  start?: Point;
  end?: Point;
  /** Accepted, but the colours stay evenly spaced. */
  locations?: readonly number[];
  /** Corner radius. */
  rx?: number;
  pointerEvents?: ViewStyle["pointerEvents"];
  style?: StyleProp<ViewStyle>;
}

/** Directions other than the default, which is upwards. */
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
  // Ids are global to the page, and those of React contain characters that `url(#…)` can't.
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

interface Shade {
  rgb: string;
  /** From 0 to 1. */
  alpha: number;
}

const HEX = /^#(?:[0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})$/i;
const CALL = /^rgba?\(([^)]*)\)$/i;

/** SVG needs colour and opacity separately. Unknown formats, such as names, stay as they are. */
export function getRgb(color: string): Shade {
  const text = color.trim();
  if (HEX.test(text)) {
    const digits = text.slice(1);
    const pairs = digits.length < 6 ? [...digits].map((digit) => digit + digit) : (digits.match(/../g) ?? []);
    const [red, green, blue, alpha = 255] = pairs.map((pair) => Number.parseInt(pair, 16));
    return { rgb: `rgb(${red},${green},${blue})`, alpha: alpha / 255 };
  }
  const parts = CALL.exec(text)?.[1]
    .split(/[\s,/]+/)
    .filter(Boolean);
  if (!parts || parts.length < 3) return { rgb: text, alpha: text === "transparent" ? 0 : 1 };
  const [red, green, blue, alpha = "1"] = parts;
  const opacity = alpha.endsWith("%") ? Number.parseFloat(alpha) / 100 : Number(alpha);
  return { rgb: `rgb(${red},${green},${blue})`, alpha: Number.isNaN(opacity) ? 1 : opacity };
}

const createStyles = (() => ({ canvas: { position: "absolute", top: 0, left: 0 } })) satisfies StyleFactory;
