import { type Ref, useLayoutEffect, useRef } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { type Curve, curves, type MotionProps, type Run, transitionsOf } from "./motion";
import { setRef } from "./setRef";
import { useStillness } from "./stillness";

const easing = (curve: Curve = curves.inOut) =>
  "steps" in curve ? `linear(${curve.steps.join()})` : `cubic-bezier(${curve.join()})`;

type Motion = false | (ViewStyle & Record<string, unknown>);

/** React Native Web converts every style in keyframes to CSS except `transform`. */
function transformText({ transform, ...frame }: ViewStyle): object {
  if (!Array.isArray(transform)) return { transform, ...frame };
  const steps = transform.flatMap((step) => Object.entries(step));
  const text = steps.map(
    ([name, value]) => `${name}(${value}${/^translate/.test(name) && typeof value === "number" ? "px" : ""})`,
  );
  return { transform: text.join(" "), ...frame };
}

/** React Native Web adds keyframes to the style sheet only for styles made with `StyleSheet.create`. */
function animationStyle({ frames, duration, delay = 0, curve, isEndless, isPaused }: Run): Motion {
  const style: Motion = {
    animationKeyframes: Object.fromEntries(Object.entries(frames).map(([at, frame]) => [at, transformText(frame)])),
    animationDuration: `${duration}ms`,
    animationDelay: `${delay}ms`,
    animationTimingFunction: easing(curve),
    animationIterationCount: isEndless ? "infinite" : 1,
    animationPlayState: isPaused ? "paused" : "running",
    animationFillMode: "backwards",
  };
  return StyleSheet.create({ style }).style;
}

const known = new WeakMap<object, Motion>();

/**
 * Cached, since most views share their settings with others of their kind: the style sheet then holds them only once.
 */
function transitionStyle({ transition }: MotionProps): Motion {
  if (!transition) return false;
  const found = known.get(transition);
  if (found) return found;
  const changes = transitionsOf({ transition });
  const unregistered: Motion = {
    transitionProperty: changes.map(({ property }) => property).join(),
    transitionDuration: changes.map(({ duration }) => `${duration}ms`).join(),
    transitionDelay: changes.map(({ delay = 0 }) => `${delay}ms`).join(),
    transitionTimingFunction: changes.map(({ curve }) => easing(curve)).join(),
  };
  const { style } = StyleSheet.create({ style: unregistered });
  known.set(transition, style);
  return style;
}

/** CSS animations keep running while scripts are busy. */
export function MotionView({ transition, run, isInert, style, ref, ...rest }: MotionProps & { ref?: Ref<View> }) {
  const own = useRef<View>(null);
  const isStill = useStillness();
  useLayoutEffect(() => {
    const node: unknown = own.current;
    if (node instanceof HTMLElement) node.inert = Boolean(isInert);
  }, [isInert]);

  return (
    <View
      {...rest}
      ref={(view) => {
        own.current = view;
        return setRef(ref, view);
      }}
      style={[
        style,
        !isStill && transitionStyle({ transition }),
        run && (run.isProgress || !isStill) && animationStyle(run),
      ]}
    />
  );
}
