import { type Ref, useLayoutEffect, useRef } from "react";
import { View, type ViewStyle } from "react-native";
import { type Curve, curves, type MotionProps, transitionsOf } from "./motionTypes";

const easing = (curve: Curve = curves.inOut) =>
  "steps" in curve ? `linear(${curve.steps.join()})` : `cubic-bezier(${curve.join()})`;

/** The browser moves the view by itself, also while scripts are busy. */
export function MotionView({ transition, run, isInert, style, ref, ...rest }: MotionProps & { ref?: Ref<View> }) {
  const own = useRef<View>(null);
  useLayoutEffect(() => {
    const node: unknown = own.current;
    if (node instanceof HTMLElement) node.inert = Boolean(isInert);
  }, [isInert]);

  const changes = transitionsOf({ transition });
  const motion: ViewStyle & Record<string, unknown> = {
    ...(changes.length > 0 && {
      transitionProperty: changes.map(({ property }) => property).join(),
      transitionDuration: changes.map(({ duration }) => `${duration}ms`).join(),
      transitionDelay: changes.map(({ delay = 0 }) => `${delay}ms`).join(),
      transitionTimingFunction: changes.map(({ curve }) => easing(curve)).join(),
    }),
    ...(run && {
      animationKeyframes: run.frames,
      animationDuration: `${run.duration}ms`,
      animationDelay: `${run.delay ?? 0}ms`,
      animationTimingFunction: easing(run.curve),
      animationIterationCount: run.isEndless ? "infinite" : 1,
      animationFillMode: "backwards",
    }),
  };
  return (
    <View
      {...rest}
      ref={(view) => {
        own.current = view;
        if (typeof ref === "function") return ref(view);
        if (ref) ref.current = view;
      }}
      style={[style, motion]}
    />
  );
}
