import { useState } from "react";
import { type ColorValue, type StyleProp, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import type { Run } from "@/platform/motionTypes";

const SWEEP_MS = 2000;
const FRAMES = 20;

/** How far each bar goes to both sides, in widths of the track. */
const BARS = [
  { reach: 1.5, delay: 0 },
  { reach: 1.7, delay: SWEEP_MS / 2 },
];

/** A bar is longest in the middle of its way. The curve holds for the whole way, so it is in the frames. */
function sweep(width: number, reach: number, delay: number): Run {
  const frames: Run["frames"] = {};
  for (let frame = 0; frame <= FRAMES; frame++) {
    const time = frame / FRAMES;
    const way = time * time * (3 - 2 * time);
    const scaleX = 1 - Math.abs(way - 0.5);
    frames[`${100 * time}%`] = { transform: [{ translateX: (2 * way - 1) * reach * width }, { scaleX }] };
  }
  return { frames, duration: SWEEP_MS, delay, curve: { steps: [0, 1] }, isEndless: true };
}

export function HorizontalIndicator({ color = "grey", style }: { color?: ColorValue; style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(createStyles);
  const [width, setWidth] = useState(1);
  return (
    <View style={[styles.track, style]} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {BARS.map(({ reach, delay }) => (
        <MotionView key={reach} style={[styles.bar, { backgroundColor: color }]} run={sweep(width, reach, delay)} />
      ))}
    </View>
  );
}

const createStyles = (({ simple: { screenSize } }) => ({
  track: { width: screenSize.width, height: 2.5, overflow: "hidden" },
  bar: { position: "absolute", left: 0, width: screenSize.width, height: 2.5, borderRadius: 1 },
})) satisfies StyleFactory;
