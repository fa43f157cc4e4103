import { useEffect, useEffectEvent, useRef } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";

interface ProgressBarProps {
  width: number;
  /** The slide has been seen. */
  isFull?: boolean;
  /** Runs from the start while on. */
  isAnimated?: boolean;
  isStop?: boolean;
  /** Milliseconds. */
  duration?: number;
  timerAction?(): void;
}

/** Points of the fill that are visible as soon as it runs. */
const LEAST = 4;
const LINEAR = { steps: [0, 1] };

/** The progress of one slide. */
export function ProgressBar({
  width,
  isFull = false,
  isAnimated = false,
  isStop = false,
  duration = 5000,
  timerAction,
}: ProgressBarProps) {
  const styles = useStyles(createStyles);
  useCountdown({ isOn: isAnimated, isPaused: isStop, duration, onEnd: () => timerAction?.() });
  const shifted = (translateX: number) => ({ transform: [{ translateX }] });
  return (
    <View style={[styles.segment, { width }]}>
      {isAnimated ? (
        <MotionView
          style={styles.segmentFill}
          run={{
            frames: { "0%": shifted(-width), "1%": shifted(LEAST - width), "100%": shifted(0) },
            duration,
            curve: LINEAR,
            isPaused: isStop,
            isProgress: true,
          }}
        />
      ) : null}
      {isFull ? <View style={styles.segmentFill} /> : null}
    </View>
  );
}

interface Countdown {
  /** Turning it off and on restarts it. */
  isOn: boolean;
  isPaused: boolean;
  /** Milliseconds. */
  duration: number;
  onEnd(): void;
}

/** Calls back after `duration`, not counting pauses. */
function useCountdown({ isOn, isPaused, duration, onEnd }: Countdown): void {
  const passed = useRef(0);
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (!isOn) passed.current = 0;
  }, [isOn]);
  useEffect(() => {
    if (!isOn || isPaused) return;
    const began = performance.now() - passed.current;
    const timer = setTimeout(end, Math.max(0, duration - passed.current));
    return () => {
      clearTimeout(timer);
      passed.current = performance.now() - began;
    };
  }, [isOn, isPaused, duration]);
}

const createStyles = (({ color, simple: { borderRadius }, macro }) => ({
  segment: {
    height: 4,
    marginHorizontal: 1,
    borderRadius: borderRadius.xxs,
    overflow: "hidden",
    backgroundColor: "rgba(255,255,255,0.5)",
  },
  segmentFill: { ...macro.absoluteFillObject, borderRadius: borderRadius.xxs, backgroundColor: color.WHITE },
})) satisfies StyleFactory;
