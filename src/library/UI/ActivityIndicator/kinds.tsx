/*
 * Draws the kinds of loading indicator from plain views and endless MotionView runs. KINDS gives
 * both the type of the names and their precedence. Five of the kinds share one component that
 * reads its numbers from a table; the ring and the eating disc have components of their own. Inner
 * measures follow from the one `size`, except the thickness of the ring.
 */
import type { ColorValue, StyleProp, ViewStyle } from "react-native";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import type { Run } from "@/platform/motionTypes";

/** In the order in which they win over each other. */
export const KINDS = ["ball", "dot", "bar", "material", "pacman", "pulse", "skype"] as const;
export type Kind = (typeof KINDS)[number];

/**
 * `style` is applied after the computed measures, so a caller can override them.
 */
export interface Look {
  size: number;
  color: ColorValue;
  style?: StyleProp<ViewStyle>;
}

const LINEAR = { steps: [0, 1] };
const TURN: Run = {
  frames: { "0%": { transform: [{ rotate: "0deg" }] }, "100%": { transform: [{ rotate: "360deg" }] } },
  duration: 1000,
  curve: LINEAR,
  isEndless: true,
};

/**
 * The same look at 0% and 100% keeps the repeat free of a jump.
 */
const there = (from: ViewStyle, to: ViewStyle): Run["frames"] => ({ "0%": from, "50%": to, "100%": from });
const scaled = (scale: number): ViewStyle => ({ transform: [{ scale }] });

/** Rows of equal pieces that move one after another. Sizes are parts of the indicator's. */
const BEADS: Record<"ball" | "dot" | "bar" | "pulse" | "skype", Beading> = {
  ball: { count: 3, width: 0.26, height: 0.26, frames: there(scaled(1), scaled(0.3)), duration: 900 },
  dot: { count: 3, width: 0.2, height: 0.2, frames: there({ opacity: 1 }, { opacity: 0.2 }), duration: 900 },
  bar: {
    count: 4,
    width: 0.14,
    height: 0.8,
    frames: there({ transform: [{ scaleY: 1 }] }, { transform: [{ scaleY: 0.4 }] }),
    duration: 900,
  },
  pulse: {
    count: 1,
    width: 1,
    height: 1,
    frames: { "0%": { ...scaled(0), opacity: 1 }, "100%": { ...scaled(1), opacity: 0 } },
    duration: 1200,
  },
  skype: { count: 5, width: 0.14, height: 0.14, frames: TURN.frames, duration: 1600, isRound: true },
};
interface Beading {
  count: number;
  width: number;
  height: number;
  /**
   * Shared by all pieces of a row; only their delay sets them apart.
   */
  frames: Run["frames"];
  duration: number;
  /** The pieces follow each other round a circle. */
  isRound?: boolean;
}

/**
 * A row lays its pieces out side by side. Round ones are stacked in full-size layers instead, and
 * it is the layer that turns, not the piece in its place.
 */
export function Beads({ kind, size, color, style }: Look & { kind: keyof typeof BEADS }) {
  const styles = useStyles(createStyles);
  const { count, width, height, frames, duration, isRound } = BEADS[kind];
  return (
    <View style={[styles.row, { width: size, height: size }, style]}>
      {Array.from({ length: count }, (_, index) => {
        // Half the width as radius makes a square piece a disc and gives a bar round ends.
        const bead = (
          <View
            style={{
              width: size * width,
              height: size * height,
              borderRadius: (size * width) / 2,
              backgroundColor: color,
            }}
          />
        );
        // Four bars at 900 ms start 225 ms apart, which fills the run evenly. The round kind takes
        // half the even step, 160 instead of 320 ms, so its pieces stay together as a tail.
        const run = { frames, duration, delay: (index * duration) / count / (isRound ? 2 : 1), isEndless: true };
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is its place
          <MotionView key={index} run={run} style={isRound ? [styles.fill, styles.top] : undefined}>
            {bead}
          </MotionView>
        );
      })}
    </View>
  );
}

export function Material({ size, color, style, trackWidth }: Look & { trackWidth: number }) {
  const ring = { width: size, height: size, borderRadius: size / 2, borderWidth: trackWidth };
  // One side has to stay transparent: a closed ring would look the same at every angle.
  const arc = {
    borderTopColor: "transparent",
    borderRightColor: color,
    borderBottomColor: color,
    borderLeftColor: color,
  };
  return <MotionView run={TURN} style={[ring, arc, style]} />;
}

/**
 * The given angle holds at the start and the end of a run, zero in its middle.
 */
const bite = (degrees: number): Run => {
  const open: ViewStyle = { transform: [{ rotate: `${degrees}deg` }] };
  return { frames: there(open, { transform: [{ rotate: "0deg" }] }), duration: 500, isEndless: true };
};

/**
 * The first half never moves. The second swings between completing the disc at -90 degrees and
 * lying partly over the first at 0, which opens a quarter on the right. The food is drawn first so
 * that the halves cover it.
 */
export function Pacman({ size, color, style }: Look) {
  const styles = useStyles(createStyles);
  const half = { width: size * 0.7, height: size * 0.7, borderRadius: size, borderColor: "transparent" };
  // The border is half the width of the box, 14 of 28 at size 40, so the four sides meet in the
  // centre as wedges. Two coloured neighbours make half a disc.
  const jaw = [styles.jaw, half, { borderWidth: size * 0.35 }];
  // Starts at 0.85 of the size and moves left by 0.45, ending at 0.4, which is inside the disc's
  // 0.7.
  const food = { left: size * 0.85, width: size * 0.14, height: size * 0.14, borderRadius: size };
  return (
    <View style={[styles.row, styles.start, { width: size, height: size }, style]}>
      <MotionView
        style={[styles.food, food, { backgroundColor: color }]}
        run={{
          frames: { "0%": { transform: [{ translateX: 0 }] }, "100%": { transform: [{ translateX: -size * 0.45 }] } },
          duration: 500,
          curve: LINEAR,
          isEndless: true,
        }}
      />
      <MotionView style={[jaw, { borderTopColor: color, borderLeftColor: color }]} run={bite(0)} />
      <MotionView style={[jaw, { borderBottomColor: color, borderLeftColor: color }]} run={bite(-90)} />
    </View>
  );
}

const createStyles = (() => ({
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-around" },
  start: { justifyContent: "flex-start" },
  fill: { position: "absolute", top: 0, bottom: 0, left: 0, right: 0 },
  top: { alignItems: "center" },
  jaw: { position: "absolute", left: 0 },
  food: { position: "absolute" },
})) satisfies StyleFactory;
