import { useEffect, useRef, useState } from "react";
import { MotionView } from "@/platform/MotionView";
import type { VariantProps } from "./types";

const FADE_IN = { "0%": { opacity: 0 }, "100%": { opacity: 1 } };

/** Fades in and out; its place in the layout stays taken. */
export function LateView({
  isShow = false,
  delay = 0,
  duration = 300,
  durationHide = 300,
  style,
  ...rest
}: VariantProps) {
  const [isWaiting, setWaiting] = useState(isShow && delay > 0);
  // What was never seen can't change its opacity gradually, it has to run.
  const [isNew, setNew] = useState(isShow && delay <= 0);
  const lastDelay = useRef(delay);

  const [wasShown, setWasShown] = useState(isShow);
  if (wasShown !== isShow) {
    setWasShown(isShow);
    setNew(false);
    setWaiting(isShow);
  }
  useEffect(() => {
    if (!isShow || !isWaiting) return;
    const timer = setTimeout(() => setWaiting(false), lastDelay.current);
    return () => clearTimeout(timer);
  }, [isShow, isWaiting]);
  useEffect(() => {
    lastDelay.current = delay;
  }, [delay]);

  const isVisible = isShow && !isWaiting;
  return (
    <MotionView
      isInert={!isVisible}
      {...rest}
      style={[{ opacity: isVisible ? 1 : 0, pointerEvents: isVisible ? "auto" : "none" }, style]}
      transition={{ of: ["opacity"], duration: isShow ? duration : durationHide }}
      run={isNew ? { frames: FADE_IN, duration } : undefined}
    />
  );
}
