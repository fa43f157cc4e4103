import { type StyleProp, View, type ViewStyle } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";

export interface ProgressBarProps {
  /** From 0 to 100. */
  progressPercent: number;
  progressBarHeight?: number;
  containerStyle?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
  /** How long it takes to show progress, in milliseconds. */
  duration?: number;
  /** What makes progress. */
  "aria-label"?: string;
}

/** A thin progress bar. */
export function ProgressBar({
  progressPercent,
  progressBarHeight = 4,
  containerStyle,
  indicatorStyle,
  duration = 250,
  "aria-label": name = I.text("Выполнено"),
}: ProgressBarProps) {
  const styles = useStyles(createStyles);
  const shape = { height: progressBarHeight, borderRadius: progressBarHeight / 2 };
  const shift = Math.min(progressPercent, 100) - 100;
  return (
    <View
      role="progressbar"
      aria-label={name}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={progressPercent}
      style={[styles.track, shape, containerStyle]}
    >
      <MotionView
        transition={{ of: ["transform"], duration }}
        style={[styles.fill, shape, { transform: [{ translateX: `${shift}%` }] }, indicatorStyle]}
      />
    </View>
  );
}

const createStyles = (() => ({
  track: { width: "100%", overflow: "hidden", backgroundColor: "#F4F4F9" },
  fill: { width: "100%", backgroundColor: "#17A131" },
})) satisfies StyleFactory;
