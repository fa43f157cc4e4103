/*
 * Draws a loading indicator whose look is chosen by boolean props. A kind wins over `horizontal`,
 * and without either the platform's spinner is drawn. The other looks are plain views moved by
 * MotionView, which gets a Run of keyframes, duration and delay. The bead table is built once when
 * the module loads, while the frames of the sweep are computed from the measured width of the
 * track.
 */
import { useState } from "react";
import {
  type ColorValue,
  ActivityIndicator as Spinner,
  type ActivityIndicatorProps as SpinnerProps,
  type StyleProp,
  View,
  type ViewStyle,
} from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import type { Run } from "@/platform/motion";

interface ActivityIndicatorProps extends SpinnerProps, Partial<Record<Kind, boolean>> {
  /** Two bars that sweep over the width of the screen. */
  horizontal?: boolean;
  color?: ColorValue;
  /** `material`: thickness of the ring. */
  trackWidth?: number;
}

const SIZES = { small: 20, large: 36 };

/** The platform's spinner, unless a kind is set. */
export function ActivityIndicator({
  ball,
  dot,
  bar,
  material,
  pacman,
  pulse,
  skype,
  horizontal,
  trackWidth = 3,
  ...rest
}: ActivityIndicatorProps) {
  // The order of KINDS decides, not that of the props: with both `skype` and `dot` set, `dot` is
  // drawn.
  const asked = { ball, dot, bar, material, pacman, pulse, skype };
  const kind = KINDS.find((name) => asked[name]);
  // These defaults serve the kinds only. `rest` is passed on without them, so the platform's
  // spinner keeps its own size and colour.
  const { size = 40, color = "gray", style } = rest;
  if (kind) {
    const look = { size: typeof size === "string" ? SIZES[size] : size, color, style };
    if (kind === "material") return <Material {...look} trackWidth={trackWidth} />;
    return kind === "pacman" ? <Pacman {...look} /> : <Beads {...look} kind={kind} />;
  }
  // `animating` has to be given here: undefined draws nothing, while the spinner below takes it as
  // running. `rest.color` leaves the bars their own default colour.
  if (horizontal) return rest.animating ? <HorizontalIndicator color={rest.color} style={style} /> : null;
  // One that has stopped only keeps its place.
  return <Spinner aria-label={I.text("Загрузка")} aria-hidden={rest.animating === false || undefined} {...rest} />;
}

/** In order of precedence. */
const KINDS = ["ball", "dot", "bar", "material", "pacman", "pulse", "skype"] as const;
/**
 * Derived from the list, so a new name becomes a prop as well; it must then also be taken out of
 * the props, added to `asked` and given a drawing.
 */
type Kind = (typeof KINDS)[number];

interface Look {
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
 * Ends where it starts, so an endless run repeats without a jump.
 */
const there = (from: ViewStyle, to: ViewStyle): Run["frames"] => ({ "0%": from, "50%": to, "100%": from });
const scaled = (scale: number): ViewStyle => ({ transform: [{ scale }] });

/** Rows of equal beads that move one after another. Sizes are fractions of the indicator's. */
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
/**
 * Width and height are fractions of the indicator's size, so 0.26 at size 40 gives 10.4; the
 * duration is in milliseconds.
 */
interface Beading {
  count: number;
  width: number;
  height: number;
  frames: Run["frames"];
  duration: number;
  /** The beads follow each other around a circle. */
  isRound?: boolean;
}

/**
 * For a round kind, every bead sits at the top centre of a layer as large as the box. Turning that
 * layer about its centre carries the bead around the circle.
 */
function Beads({ kind, size, color, style }: Look & { kind: keyof typeof BEADS }) {
  const styles = useStyles(createStyles);
  const { count, width, height, frames, duration, isRound } = BEADS[kind];
  return (
    <View style={[styles.row, { width: size, height: size }, style]}>
      {Array.from({ length: count }, (_, index) => {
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
        // Spreads the starts evenly over one run: three balls at 900 ms begin at 0, 300 and 600.
        // Around the circle the spacing is halved, 1600 / 5 / 2 = 160 ms, so the five beads start
        // within 640 ms and trail one another instead of filling the whole circle.
        const run = { frames, duration, delay: (index * duration) / count / (isRound ? 2 : 1), isEndless: true };
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
          <MotionView key={index} run={run} style={isRound ? [styles.fill, styles.top] : undefined}>
            {bead}
          </MotionView>
        );
      })}
    </View>
  );
}

/**
 * The ring is nothing but a border, and its transparent top is the gap that makes the turning
 * visible.
 */
function Material({ size, color, style, trackWidth }: Look & { trackWidth: number }) {
  const ring = { width: size, height: size, borderRadius: size / 2, borderWidth: trackWidth };
  const arc = {
    borderTopColor: "transparent",
    borderRightColor: color,
    borderBottomColor: color,
    borderLeftColor: color,
  };
  return <MotionView run={TURN} style={[ring, arc, style]} />;
}

/**
 * Goes from the given angle to zero and back. With 0 the ends and the middle are equal, so that
 * half stands still.
 */
const bite = (degrees: number): Run => {
  const open: ViewStyle = { transform: [{ rotate: `${degrees}deg` }] };
  return { frames: there(open, { transform: [{ rotate: "0deg" }] }), duration: 500, isEndless: true };
};

/**
 * At -90 degrees the second half covers right and bottom and completes the disc. At 0 it covers
 * bottom and left, overlaps the first half and leaves a quarter open on the right: the mouth.
 */
function Pacman({ size, color, style }: Look) {
  const styles = useStyles(createStyles);
  const half = { width: size * 0.7, height: size * 0.7, borderRadius: size, borderColor: "transparent" };
  const jaw = [styles.jaw, half, { borderWidth: size * 0.35 }];
  // At size 40 the food travels from 34 to 16. Halfway it is at 25, inside the disc's width of 28,
  // just when the mouth is widest. The jaws come later in the tree and so cover it.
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

const SWEEP_MS = 2000;
const FRAMES = 20;

/** How far each bar moves to both sides, in widths of the track. */
const BARS = [
  { reach: 1.5, delay: 0 },
  { reach: 1.7, delay: SWEEP_MS / 2 },
];

/** A bar is longest in the middle of its way. Easing would apply between two keyframes, so it is part of them. */
function sweep(width: number, reach: number, delay: number): Run {
  const frames: Run["frames"] = {};
  for (let frame = 0; frame <= FRAMES; frame++) {
    const time = frame / FRAMES;
    // Slow at both ends and fast in the middle: a quarter of the time gives 0.156 of the way, half
    // of it 0.5.
    const way = time * time * (3 - 2 * time);
    const scaleX = 1 - Math.abs(way - 0.5);
    // With a track of 100 and a reach of 1.5 the bar goes from -150 to 150, at half its length on
    // both ends. There it lies outside the track, which hides its overflow.
    frames[`${100 * time}%`] = { transform: [{ translateX: (2 * way - 1) * reach * width }, { scaleX }] };
  }
  return { frames, duration: SWEEP_MS, delay, curve: LINEAR, isEndless: true };
}

function HorizontalIndicator({ color = "grey", style }: { color?: ColorValue; style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(createStyles);
  // The width is known only after the layout. Until then the bars move by less than two points;
  // the measured width then gives new frames.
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
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-around" },
  start: { justifyContent: "flex-start" },
  fill: { position: "absolute", top: 0, bottom: 0, left: 0, right: 0 },
  top: { alignItems: "center" },
  jaw: { position: "absolute", left: 0 },
  food: { position: "absolute" },
  track: { width: screenSize.width, height: 2.5, overflow: "hidden" },
  bar: { position: "absolute", left: 0, width: screenSize.width, height: 2.5, borderRadius: 1 },
})) satisfies StyleFactory;
