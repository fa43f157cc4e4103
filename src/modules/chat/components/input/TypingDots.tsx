import { View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";

const SWING_MS = 1100;
const STEPS = 20;
const HEIGHT = 4;

/** Where a dot is, from 1 at the top to -1 at the bottom, at a moment of its swing from 0 to 1. */
function placeAt(moment: number): number {
  const half = (moment * 2) % 1;
  const way = 1 - Math.cos((Math.PI * half) / 2);
  return moment % 1 < 0.5 ? 1 - 2 * way : 2 * way - 1;
}

/** A dot is squashed at both ends of its way. */
const lookAt = (place: number): ViewStyle => ({
  transform: [{ translateY: -HEIGHT * place }, { scaleY: 1 - 0.15 * Math.abs(place) }],
});

/** The swing of a dot that begins it at this moment. */
function swingFrom(start: number) {
  const frames = Array.from({ length: STEPS + 1 }, (_, step) => [
    `${(100 * step) / STEPS}%`,
    lookAt(placeAt(start + step / STEPS)),
  ]);
  return { frames: Object.fromEntries(frames), duration: SWING_MS, curve: { steps: [0, 1] }, isEndless: true };
}

/** One behind the other, they make a wave. */
const SWINGS = [0, 0.25, 0.5].map(swingFrom);

/** Three dots that swing while somebody types. */
export function TypingDots() {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {SWINGS.map((swing, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
        <MotionView key={index} run={swing} style={styles.dot} />
      ))}
    </View>
  );
}

const createStyles = (({ color }) => ({
  row: { width: 32, marginLeft: 20, marginBottom: 8, flexDirection: "row", justifyContent: "space-between" },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: color.BLUE_GRAY },
})) satisfies StyleFactory;
