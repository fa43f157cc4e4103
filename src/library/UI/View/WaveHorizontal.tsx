import { View } from "react-native";
import { colors, Theme, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { curves } from "@/platform/motionTypes";
import { LinearGradient, RIGHTWARDS } from "../LinearGradient";
import { sweepStyles } from "./styles";
import type { VariantProps } from "./types";

const { width } = Theme.params;
const BANDS = [
  { from: -300, to: 2 * width + 600 },
  { from: -width - 300, to: width },
];
const CLEAR = "rgba(255,255,255,0)";

/** Two highlights sweep over the content, one after the other. */
export function WaveHorizontal({
  color = colors.WAVE,
  duration = 2500,
  style,
  children,
  ref,
  "aria-label": label,
}: VariantProps) {
  const styles = useStyles(sweepStyles);
  return (
    <View ref={ref} aria-label={label} style={[style, styles.box]}>
      {children}
      {BANDS.map(({ from, to }) => (
        <MotionView
          key={from}
          style={[styles.band, { pointerEvents: "none", transform: [{ translateX: from }] }]}
          run={{
            frames: { "0%": { transform: [{ translateX: from }] }, "100%": { transform: [{ translateX: to }] } },
            duration,
            curve: curves.sineIn,
            isEndless: true,
          }}
        >
          <LinearGradient style={styles.fill} colors={[CLEAR, color, CLEAR]} {...RIGHTWARDS} />
        </MotionView>
      ))}
    </View>
  );
}
