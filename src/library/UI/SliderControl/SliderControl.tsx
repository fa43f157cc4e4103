import { useState } from "react";
import { type ColorValue, type StyleProp, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { draggedSideways } from "../draggedSideways";
import { Thumb } from "./Thumb";
import { useThumbs } from "./useThumbs";
import { partOf, snapToSteps } from "./values";

/** Diameter in points. */
export const THUMB = 28;
const GLIDE_MS = 150;

export interface SliderControlProps {
  /** One for each thumb, in ascending order. */
  values: readonly number[];
  min: number;
  max: number;
  step: number;
  /** Gives the value to take for a place between the bounds; without it the steps from `min` on, and `max`. */
  snap?(value: number): number;
  /** Thumbs glide to their new places. */
  isAnimated?: boolean;
  isDisabled?: boolean;
  selectedColor: ColorValue;
  unselectedColor: ColorValue;
  thumbStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** What each thumb is called. */
  names?: readonly string[];
  /** How a value is read aloud. */
  textOf?(value: number): string;
  /** The user takes a thumb; a press beside it and a key do so, too. */
  onStart?(): void;
  /** Each new value on the way. */
  onChange?(values: readonly number[]): void;
  /** The thumb is let go. */
  onEnd?(values: readonly number[]): void;
}

/** A track with one thumb or two, for finger, mouse and keys. */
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
  const styles = useStyles(controlStyles);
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
      <View style={[styles.track, { backgroundColor: unselectedColor }]}>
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
          // biome-ignore lint/suspicious/noArrayIndexKey: a thumb is its place in the order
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

const controlStyles = (({ color }) => ({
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
