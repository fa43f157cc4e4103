import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { MotionView } from "@/platform/MotionView";

export interface DotsProps {
  /** Number of pages. */
  length: number;
  currentIndex: number;
  style?: StyleProp<ViewStyle>;
  /** Laid over every dot; a border shrinks with its dot. */
  dotStyle?: StyleProp<ViewStyle>;
  /** Milliseconds. */
  dotAnimationDuration?: number;
}

const SIZE = 8;
const GAP = 4;

/** Part of the full size, by the distance from the current page. Those farther away are hidden. */
const SCALES = [1, 1, 0.75, 0.5];

interface DotProps {
  distance: number;
  look: ViewStyle;
  duration: number;
}

function Dot({ distance, look: { borderWidth, ...look }, duration }: DotProps) {
  const scale = SCALES[distance] ?? 0;
  const size = SIZE * scale;
  const isCurrent = distance === 0;
  return (
    <MotionView
      style={[
        styles.dot,
        { width: size, height: size, borderRadius: size / 2, marginHorizontal: scale && GAP },
        { opacity: isCurrent ? 1 : 0.5, borderWidth: Number(borderWidth ?? 0) * scale },
        look,
      ]}
      transition={[
        { of: ["width", "height", "borderRadius", "marginHorizontal", "borderWidth"], duration },
        // The new dot lights up at the end of the way, the old one goes out at its beginning.
        { of: ["opacity"], duration: duration / 4, delay: isCurrent ? (duration * 3) / 4 : 0 },
      ]}
    />
  );
}

/** One dot for each page; those far from the current one are small or hidden. */
export function Dots({ length, currentIndex, style, dotStyle, dotAnimationDuration = 100 }: DotsProps) {
  const look = StyleSheet.flatten(dotStyle) ?? {};
  return (
    <View style={style}>
      <View style={styles.row}>
        {Array.from({ length }, (_, index) => (
          <Dot
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
            key={index}
            distance={Math.abs(currentIndex - index)}
            look={look}
            duration={dotAnimationDuration}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", height: SIZE, paddingHorizontal: 2 * SIZE, overflow: "hidden" },
  dot: { backgroundColor: "white" },
});
