import { useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { Text } from "./Text";

export interface BadgeProps {
  /** `true` shows a dot. Falsy values hide the badge, but it keeps its place. */
  newCount?: number | string | boolean | null;
  /** Larger numbers are shown as this one with a plus. */
  maxCount?: number;
  /** Milliseconds. */
  duration?: number;
  style?: StyleProp<ViewStyle>;
}

const GROW = { "0%": { transform: [{ scale: 0 }] }, "100%": { transform: [{ scale: 1 }] } };

function labelOf({ newCount, maxCount }: BadgeProps): string | undefined {
  if (typeof newCount === "string") return newCount;
  if (typeof newCount !== "number") return undefined;
  return maxCount !== undefined && newCount > maxCount ? `${maxCount}+` : String(newCount);
}

/** The red badge for new things. */
export function Badge({ newCount, maxCount, duration = 100, style }: BadgeProps) {
  const styles = useStyles(createStyles);
  const isShown = Boolean(newCount);
  // A transition needs a previous state, so the first appearance is a keyframe animation.
  const [isNew, setNew] = useState(isShown);
  if (isNew && !isShown) setNew(false);

  const label = labelOf({ newCount, maxCount });
  return (
    <MotionView
      isInert={!isShown}
      style={[styles.bubble, style, { transform: [{ scale: isShown ? 1 : 0 }] }]}
      transition={{ of: ["transform"], duration }}
      run={isNew ? { frames: GROW, duration } : undefined}
    >
      {label !== undefined && <Text style={styles.label}>{label}</Text>}
    </MotionView>
  );
}

/** The badge as a dot in the top right corner of what it marks: there is no room for a number. */
export function BadgeDot({ isShow, duration, style }: BadgeDotProps) {
  const styles = useStyles(createStyles);
  return <Badge newCount={isShow} duration={duration} style={[styles.dot, style]} />;
}
interface BadgeDotProps extends Pick<BadgeProps, "duration" | "style"> {
  isShow?: boolean;
}

const createStyles = (({ color, simple: { border, fontSize, fontWeight, indent, lineHeight } }) => ({
  bubble: {
    height: 24,
    minWidth: 24,
    paddingHorizontal: indent.xs,
    borderRadius: 12,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.NOTIFY,
  },
  dot: {
    position: "absolute",
    top: 0,
    right: 0,
    width: 10,
    minWidth: 10,
    height: 10,
    paddingHorizontal: 0,
    borderRadius: 5,
    borderWidth: border.normal,
    borderColor: color.WHITE,
  },
  label: {
    fontSize: fontSize.medium,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.bold,
    textAlign: "center",
    color: color.WHITE,
  },
})) satisfies StyleFactory;
