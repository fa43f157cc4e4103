import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { storyStyles } from "./styles";
import { useCountdown } from "./useCountdown";

interface ProgressBarProps {
  width: number;
  /** Of a slide that was seen. */
  isFull?: boolean;
  /** Runs while on, from its beginning. */
  isAnimated?: boolean;
  isStop?: boolean;
  /** Milliseconds. */
  duration?: number;
  timerAction?(): void;
}

/** What of a fill shows as soon as it runs. */
const LEAST = 4;
const LINEAR = { steps: [0, 1] };

/** The time of one slide. */
export function ProgressBar({
  width,
  isFull = false,
  isAnimated = false,
  isStop = false,
  duration = 5000,
  timerAction,
}: ProgressBarProps) {
  const styles = useStyles(storyStyles);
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
          }}
        />
      ) : null}
      {isFull ? <View style={styles.segmentFill} /> : null}
    </View>
  );
}
