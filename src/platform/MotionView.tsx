import type { Ref } from "react";
import { StyleSheet, type View, type ViewStyle } from "react-native";
import Animated, { type CSSStyle, cubicBezier, linear } from "react-native-reanimated";
import { type Curve, curves, type MotionProps, transitionsOf } from "./motion";
import { useStillness } from "./stillness";

const easing = (curve: Curve = curves.inOut) =>
  "steps" in curve ? linear(...curve.steps) : cubicBezier(curve[0], curve[1], curve[2], curve[3]);

/** A view whose animations run outside the JS thread. */
export function MotionView({ transition, run, isInert, style, ...rest }: MotionProps & { ref?: Ref<View> }) {
  const isStill = useStillness();
  const changes = isStill ? [] : transitionsOf({ transition });
  const motion: CSSStyle<ViewStyle> = {
    // Empty lists, too: a style that was set without them is forgotten, and the next transition would start from none.
    transitionProperty: changes.map(({ property }) => property),
    transitionDuration: changes.map(({ duration }) => duration),
    transitionDelay: changes.map(({ delay = 0 }) => delay),
    transitionTimingFunction: changes.map(({ curve }) => easing(curve)),
    ...(run &&
      (run.isProgress || !isStill) && {
        animationName: run.frames,
        animationDuration: run.duration,
        animationDelay: run.delay ?? 0,
        animationTimingFunction: easing(run.curve),
        animationIterationCount: run.isEndless ? "infinite" : 1,
        animationPlayState: run.isPaused ? "paused" : "running",
        animationFillMode: "backwards",
      }),
  };
  return (
    <Animated.View
      accessibilityElementsHidden={isInert}
      importantForAccessibility={isInert ? "no-hide-descendants" : "auto"}
      {...rest}
      style={[style, motion, isInert && styles.inert]}
    />
  );
}

const styles = StyleSheet.create({ inert: { pointerEvents: "none" } });
