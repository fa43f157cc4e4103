import type { ViewProps, ViewStyle } from "react-native";

/** A cubic Bézier curve by its two control points, or the progress at equal steps of time. */
export type Curve = readonly [number, number, number, number] | { steps: readonly number[] };

interface Transition {
  of: readonly ("opacity" | "transform" | "width" | "height" | "marginHorizontal" | "borderRadius" | "borderWidth")[];
  /** Milliseconds. */
  duration: number;
  delay?: number;
  curve?: Curve;
}

/** A keyframe animation. */
export interface Run {
  /** Styles at points of the duration, from "0%" to "100%". The curve applies between each and the next. */
  frames: Record<`${number}%`, ViewStyle>;
  /** Milliseconds. */
  duration: number;
  delay?: number;
  curve?: Curve;
  isEndless?: boolean;
  /** Stays at the present point until this is false again. */
  isPaused?: boolean;
  /** It tells how far something has come, so it also runs for those who want the screen to keep still. */
  isProgress?: boolean;
}

export interface MotionProps extends ViewProps {
  /** Animates changes of the style. */
  transition?: Transition | readonly Transition[];
  /** Starts when the view is mounted, or when this prop is first set. */
  run?: Run;
  /** Hides the view from touch, keyboard and screen readers, but not from sight. */
  isInert?: boolean;
}

export const curves = {
  inOut: [0.42, 0, 0.58, 1],
  sineIn: [0.12, 0, 0.39, 0],
} as const;

/** The settings of each animated style property. */
export const transitionsOf = ({ transition }: MotionProps) =>
  [transition ?? []].flat().flatMap(({ of, ...settings }) => of.map((property) => ({ property, ...settings })));
