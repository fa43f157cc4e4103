import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";

interface DotsProps {
  /** Number of pages. */
  length: number;
  currentIndex: number;
  style?: StyleProp<ViewStyle>;
  /** Applied to every dot; a border shrinks with its dot. */
  dotStyle?: StyleProp<ViewStyle>;
  /** Milliseconds. */
  dotAnimationDuration?: number;
}

const SIZE = 8;
const GAP = 4;

/** Scale by distance from the current page. Dots farther away are hidden. */
const SCALES = [1, 1, 0.75, 0.5];

const PLAIN: ViewStyle = {};

/** Styles by distance; the last one is for all hidden dots. */
function drawLooks(style: StyleProp<ViewStyle>) {
  const { borderWidth, ...look } = StyleSheet.flatten(style) ?? PLAIN;
  return [...SCALES, 0].map((scale, distance) => {
    const size = SIZE * scale;
    const dot: ViewStyle = {
      backgroundColor: "white",
      width: size,
      height: size,
      borderRadius: size / 2,
      marginHorizontal: scale && GAP,
      opacity: distance === 0 ? 1 : 0.5,
      borderWidth: Number(borderWidth ?? 0) * scale,
      ...look,
    };
    return StyleSheet.create({ dot }).dot;
  });
}

const known = new WeakMap<object, ReturnType<typeof drawLooks>>();

/** Cached, because all rows of a list have the same dots. */
function looksOf(style: StyleProp<ViewStyle>) {
  const key = typeof style === "object" && style ? style : PLAIN;
  const looks = known.get(key) ?? drawLooks(style);
  known.set(key, looks);
  return looks;
}

const SIZES = ["width", "height", "borderRadius", "marginHorizontal", "borderWidth"] as const;

/** The new dot lights up at the end of the animation, the old one fades at its start. */
const motionsOf = (duration: number) => ({
  current: [
    { of: SIZES, duration },
    { of: ["opacity"] as const, duration: duration / 4, delay: (duration * 3) / 4 },
  ],
  other: [
    { of: SIZES, duration },
    { of: ["opacity"] as const, duration: duration / 4 },
  ],
});
const DURATION = 100;
const usual = motionsOf(DURATION);

/** One dot per page; those far from the current one are small or hidden. */
export function Dots({ length, currentIndex, style, dotStyle, dotAnimationDuration = DURATION }: DotsProps) {
  const styles = useStyles(createStyles);
  const looks = looksOf(dotStyle);
  const motions = dotAnimationDuration === DURATION ? usual : motionsOf(dotAnimationDuration);
  return (
    <View style={style}>
      <View style={styles.row}>
        {Array.from({ length }, (_, index) => {
          const distance = Math.abs(currentIndex - index);
          return (
            <MotionView
              // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
              key={index}
              style={looks[Math.min(distance, SCALES.length)]}
              transition={distance === 0 ? motions.current : motions.other}
            />
          );
        })}
      </View>
    </View>
  );
}

const createStyles = (() => ({
  row: { flexDirection: "row", alignItems: "center", height: SIZE, paddingHorizontal: 2 * SIZE, overflow: "hidden" },
})) satisfies StyleFactory;
