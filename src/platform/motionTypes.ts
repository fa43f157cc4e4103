import type { ViewProps, ViewStyle } from "react-native";

/** A cubic curve by its two inner points, or the way in equal steps. */
export type Curve = readonly [number, number, number, number] | { steps: readonly number[] };

export interface Transition {
  of: readonly ("opacity" | "transform" | "width" | "height" | "marginHorizontal" | "borderRadius" | "borderWidth")[];
  /** Milliseconds. */
  duration: number;
  delay?: number;
  curve?: Curve;
}

export interface Run {
  /** Styles by the part of the way, from "0%" to "100%"; the curve holds from one to the next. */
  frames: Record<`${number}%`, ViewStyle>;
  /** Milliseconds. */
  duration: number;
  delay?: number;
  curve?: Curve;
  isEndless?: boolean;
  /** Stands where it is until this is off again. */
  isPaused?: boolean;
}

export interface MotionProps extends ViewProps {
  /** How changes of the style are shown. */
  transition?: Transition | readonly Transition[];
  /** Starts when the view appears or when it is first given. */
  run?: Run;
  /** Takes the view away from touch, keyboard and screen readers, though it keeps its place. */
  isInert?: boolean;
}

export const curves = {
  inOut: [0.42, 0, 0.58, 1],
  sineIn: [0.12, 0, 0.39, 0],
} as const;

/** Every property that changes gradually, with its own settings. */
export const transitionsOf = ({ transition }: MotionProps) =>
  [transition ?? []].flat().flatMap(({ of, ...settings }) => of.map((property) => ({ property, ...settings })));
