import { useRef } from "react";
import type { GestureResponderEvent } from "react-native";
import { minMax } from "@/library/Utils/numbers";
import type { SliderControlProps } from "./SliderControl";
import { partOf } from "./values";

/** Points that a finger moves before it drags: until then it may want to scroll the page. */
const SLOP = 4;

interface Touch {
  /** Where it began, on the page and on the track. */
  pageX: number;
  pageY: number;
  x: number;
  /** It began on a thumb, so it is meant for the slider whichever way it goes. */
  isGrip: boolean;
  drag?: { thumb: number; values: readonly number[] };
}

type Thumbs = Pick<SliderControlProps, "values" | "min" | "max" | "step" | "onStart" | "onChange" | "onEnd"> & {
  snap(value: number): number;
  /** Points that a thumb can travel, and its diameter. */
  way: number;
  thumb: number;
};

/** Moves the thumb that a finger or mouse takes, or the one whose keys are pressed. */
export function useThumbs({ values, min, max, step, snap, way, thumb: size, onStart, onChange, onEnd }: Thumbs) {
  const touch = useRef<Touch>(undefined);

  const middles = () => values.map((value) => partOf(value, { min, max }) * way + size / 2);
  /** Of two thumbs at one place, the one that can go in the direction of the finger. */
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
      // A thumb goes with the finger as it was gripped; from elsewhere it comes under the finger.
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
        // A press beside the thumbs takes the nearest one there.
        if (touch.current && !touch.current.drag && !touch.current.isGrip) drag(0);
        end();
      },
      onResponderTerminate: end,
    },
    stepBy(thumb: number, steps: number) {
      // Just over half of the last step is enough, and from a value between two steps it doesn't skip one.
      const difference = Math.sign(steps) * (Math.abs(steps) - 0.49) * step;
      const next = withThumbAt(thumb, minMax({ value: values[thumb] + difference, min, max }), values);
      if (next[thumb] === values[thumb]) return;
      onStart?.();
      onChange?.(next);
      onEnd?.(next);
    },
  };
}
