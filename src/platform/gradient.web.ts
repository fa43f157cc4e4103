import type { ViewStyle } from "react-native";
import type { GradientLine } from "./gradient";

/** Browsers paint one by themselves, which is much lighter than a drawing of its own. */
export function gradientStyle({ colors, start, end }: GradientLine): ViewStyle {
  const degrees = 90 + (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI;
  const shades = colors.length === 1 ? [colors[0], colors[0]] : colors;
  const style: { backgroundImage: string } & ViewStyle = {
    backgroundImage: `linear-gradient(${degrees}deg, ${shades.join(", ")})`,
  };
  return style;
}
