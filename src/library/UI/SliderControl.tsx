import { useRef, useState } from "react";
import { type ColorValue, type GestureResponderEvent, type StyleProp, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { minMax } from "@/library/Utils/numbers";
import { dragProps, keyProps } from "@/platform/accessibility";
import { MotionView } from "@/platform/MotionView";
import { draggedSideways } from "./draggedSideways";

/** Diameter in points. */
export const THUMB = 28;
const GLIDE_MS = 150;

export interface SliderControlProps {
  /** One per thumb, in ascending order. */
  values: readonly number[];
  min: number;
  max: number;
  step: number;
  /** Rounds a raw value; by default to steps from `min`, and to `max`. */
  snap?(value: number): number;
  /** Thumbs move to new values with an animation. */
  isAnimated?: boolean;
  isDisabled?: boolean;
  selectedColor: ColorValue;
  unselectedColor: ColorValue;
  thumbStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Names of the thumbs for screen readers. */
  names?: readonly string[];
  /** A value's text for screen readers. */
  textOf?(value: number): string;
  /** The user grabs a thumb, presses the track or uses a key. */
  onStart?(): void;
  /** Called with every new value. */
  onChange?(values: readonly number[]): void;
  /** The thumb is released. */
  onEnd?(values: readonly number[]): void;
}

/** A track with one or two thumbs, for touch, mouse and keyboard. */
export function SliderControl({
  snap,
  isAnimated,
  isDisabled = false,
  selectedColor,
  unselectedColor,
  thumbStyle,
  style,
  names = [],
  textOf = String,
  ...range
}: SliderControlProps) {
  const { values, min, max } = range;
  const styles = useStyles(createStyles);
  const [width, setWidth] = useState(0);
  const way = Math.max(0, width - THUMB);
  const { handlers, stepBy } = useThumbs({ ...range, snap: snap ?? snapToSteps(range), way, thumb: THUMB });

  const places = values.map((value) => partOf(value, range) * way);
  const from = places.length > 1 ? places[0] + THUMB / 2 : 0;
  const to = (places.at(-1) ?? 0) + THUMB / 2;
  const glide = isAnimated ? GLIDE_MS : 0;
  return (
    <View
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={[styles.control, draggedSideways, style, isDisabled && styles.disabled]}
      {...(!isDisabled && handlers)}
    >
      <View style={[styles.track, touched, { backgroundColor: unselectedColor }]}>
        <MotionView
          style={[
            styles.selected,
            { backgroundColor: selectedColor, transform: [{ translateX: from }], width: Math.max(0, to - from) },
          ]}
          transition={{ of: ["transform", "width"], duration: glide }}
        />
      </View>
      {places.map((place, index) => (
        <Thumb
          // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
          key={index}
          place={place}
          glide={glide}
          isDisabled={isDisabled}
          style={[styles.thumb, thumbStyle, width === 0 && styles.unplaced]}
          name={names[index]}
          value={values[index]}
          text={textOf(values[index])}
          min={index > 0 ? values[index - 1] : min}
          max={values[index + 1] ?? max}
          onStep={(steps) => stepBy(index, steps)}
        />
      ))}
    </View>
  );
}

/** Steps by key; infinite ones lead to the bounds. */
const KEYS: Record<string, number> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};
const ACTIONS: Record<string, number> = { increment: 1, decrement: -1 };

/** Phones report a touch relative to the innermost view, so that has to be the whole control. */
const touched: ViewStyle = { pointerEvents: process.env.EXPO_OS === "web" ? "auto" : "none" };

interface ThumbProps {
  /** Distance from the start of the track in points. */
  place: number;
  /** Duration of its movement in milliseconds. */
  glide: number;
  isDisabled: boolean;
  style: StyleProp<ViewStyle>;
  name?: string;
  value: number;
  text: string;
  min: number;
  max: number;
  onStep(steps: number): void;
}

function Thumb({ place, glide, isDisabled, style, name, value, text, min, max, onStep }: ThumbProps) {
  const step = (steps?: number) => {
    if (steps) onStep(steps);
    return steps !== undefined;
  };
  return (
    <MotionView
      accessible
      accessibilityRole="adjustable"
      focusable={!isDisabled}
      aria-label={name}
      aria-disabled={isDisabled}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value}
      aria-valuetext={text}
      accessibilityActions={[{ name: "increment" }, { name: "decrement" }]}
      onAccessibilityAction={({ nativeEvent }) => step(ACTIONS[nativeEvent.actionName])}
      {...dragProps}
      {...keyProps((key) => step(KEYS[key]))}
      style={[style, touched, { transform: [{ translateX: place }] }]}
      transition={{ of: ["transform"], duration: glide }}
    />
  );
}

/** Distance in points after which a touch is a drag: until then the user may want to scroll the page. */
const SLOP = 4;

interface Touch {
  /** Where the touch started, on the page and on the track. */
  pageX: number;
  pageY: number;
  x: number;
  /** It started on a thumb, so it drags in whatever direction it moves. */
  isGrip: boolean;
  drag?: { thumb: number; values: readonly number[] };
}

type Thumbs = Pick<SliderControlProps, "values" | "min" | "max" | "step" | "onStart" | "onChange" | "onEnd"> & {
  snap(value: number): number;
  /** How far a thumb can move, and its diameter, in points. */
  way: number;
  thumb: number;
};

/** Moves the thumb that is dragged, or the focused one by keys. */
function useThumbs({ values, min, max, step, snap, way, thumb: size, onStart, onChange, onEnd }: Thumbs) {
  const touch = useRef<Touch>(undefined);

  const middles = () => values.map((value) => partOf(value, { min, max }) * way + size / 2);
  /** Of two thumbs at the same position, the one that can move in the direction of the finger. */
  const nearest = (x: number, direction: number) => {
    const distances = middles().map((middle) => Math.abs(middle - x));
    const least = Math.min(...distances);
    return direction > 0 ? distances.lastIndexOf(least) : distances.indexOf(least);
  };
  const withThumbAt = (thumb: number, value: number, all: readonly number[]) =>
    all.map((old, index) =>
      index === thumb ? minMax({ value: snap(value), min: all[index - 1] ?? min, max: all[index + 1] ?? max }) : old,
    );

  const drag = (by: number) => {
    const now = touch.current;
    if (!now || way <= 0) return;
    if (!now.drag) {
      now.drag = { thumb: nearest(now.x, by), values };
      // A grabbed thumb keeps its distance to the finger; otherwise it jumps under the finger.
      if (now.isGrip) now.x = middles()[now.drag.thumb];
      onStart?.();
    }
    const { thumb, values: before } = now.drag;
    const part = minMax({ value: (now.x + by - size / 2) / way, min: 0, max: 1 });
    const next = withThumbAt(thumb, min + part * (max - min), before);
    if (next[thumb] === before[thumb]) return;
    now.drag.values = next;
    onChange?.(next);
  };
  const end = () => {
    const last = touch.current?.drag;
    touch.current = undefined;
    if (last) onEnd?.(last.values);
  };

  return {
    handlers: {
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => !touch.current?.isGrip && !touch.current?.drag,
      onResponderGrant: ({ nativeEvent: { pageX, pageY, locationX: x } }: GestureResponderEvent) => {
        const isGrip = middles().some((middle) => Math.abs(middle - x) <= size / 2);
        touch.current = { pageX, pageY, x, isGrip };
        // `true` keeps Android's scroll views from the touch, which they take from a finger that strays a little.
        return isGrip;
      },
      onResponderMove: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        const now = touch.current;
        if (!now) return;
        const by = pageX - now.pageX;
        const aside = now.isGrip ? 0 : Math.abs(pageY - now.pageY);
        if (now.drag || (Math.abs(by) >= SLOP && Math.abs(by) > aside)) drag(by);
        else if (aside >= SLOP) touch.current = undefined;
      },
      onResponderRelease: () => {
        // A press on the track moves the nearest thumb there.
        if (touch.current && !touch.current.drag && !touch.current.isGrip) drag(0);
        end();
      },
      onResponderTerminate: end,
    },
    stepBy(thumb: number, steps: number) {
      // Just over half of the last step, so that a value between two steps doesn't skip one.
      const difference = Math.sign(steps) * (Math.abs(steps) - 0.49) * step;
      const next = withThumbAt(thumb, minMax({ value: values[thumb] + difference, min, max }), values);
      if (next[thumb] === values[thumb]) return;
      onStart?.();
      onChange?.(next);
      onEnd?.(next);
    },
  };
}

interface Range {
  min: number;
  max: number;
  step: number;
}

/** Position of a value on the track, from 0 to 1. */
const partOf = (value: number, { min, max }: Pick<Range, "min" | "max">): number =>
  max > min ? minMax({ value: (value - min) / (max - min), min: 0, max: 1 }) : 0;

/** Avoids floating-point errors such as 0.30000000000000004. */
const tidy = (value: number) => Number(value.toPrecision(12));

/** The nearest step from `min` on. The last one may be shorter: `max` can always be reached. */
const snapToSteps =
  ({ min, max, step }: Range) =>
  (value: number): number => {
    if (!(step > 0)) return minMax({ value, min, max });
    const snapped = tidy(min + Math.round((value - min) / step) * step);
    return snapped > max || max - value < Math.abs(value - snapped) ? max : snapped;
  };

const createStyles = (({ color }) => ({
  control: { height: THUMB, justifyContent: "center" },
  disabled: { pointerEvents: "none" },
  track: { height: 8, borderRadius: 4, overflow: "hidden" },
  selected: { height: 8, borderRadius: 4 },
  unplaced: { opacity: 0 },
  thumb: {
    position: "absolute",
    left: 0,
    top: 0,
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    backgroundColor: color.WHITE,
    boxShadow: "0 2px 4px #0003",
  },
})) satisfies StyleFactory;
