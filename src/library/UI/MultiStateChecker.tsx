import { type ReactNode, useState } from "react";
import { View as PlainView, type StyleProp, type ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/accessibility";
import { MotionView } from "@/platform/MotionView";
import { Button } from "./Button";
import { Image } from "./Image";
import { SPRING_MS, springCurve } from "./spring";
import { useTimer } from "./useTimer";
import { View } from "./View";

interface MultiStateCheckerProps extends StateBoxProps {
  /** Called with the current state on a press; the owner decides on the next one. */
  onValueChange?(shown: CheckState): void;
  /** What the box belongs to: lists reuse their rows, and the state of another one stands there at once. */
  subject?: string | number;
  /** Shown before the box and part of the button. */
  left?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** For automated tests. */
  accessibilityLabel?: string;
  "aria-label"?: string;
}

const CHECKED = { unchecked: false, partiallyChecked: "mixed", checked: true } as const;

/** A checkbox that can also stand for "some of them". */
export function MultiStateChecker({
  subject,
  onValueChange,
  left,
  style,
  accessibilityLabel,
  "aria-label": name,
  ...box
}: MultiStateCheckerProps) {
  const styles = useStyles(createStyles);
  const report = useTimer();
  if (box.isDummy) return <StateBox {...box} />;
  return (
    <Button
      {...checkboxRole(CHECKED[box.value])}
      aria-label={name}
      accessibilityLabel={accessibilityLabel}
      style={style}
      onAction={() => report.start(() => onValueChange?.(box.value), 0)}
    >
      <PlainView style={styles.row}>
        {left}
        <StateBox key={subject} {...box} />
      </PlainView>
    </Button>
  );
}

type CheckState = "unchecked" | "partiallyChecked" | "checked";

interface StateBoxProps {
  value: CheckState;
  isDummy?: boolean;
  rounded?: boolean;
  /** False: changes without an animation. */
  animated?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Extra styles per state. */
  statesStyle?: Partial<Record<CheckState, StyleProp<ViewStyle>>>;
}

const FADE_MS = 100;

/** The box of a checkbox: its three states lie on top of each other, and only the current one is visible. */
export function StateBox({ value, isDummy, rounded, animated = true, containerStyle, statesStyle }: StateBoxProps) {
  const styles = useStyles(createStyles);
  const [[before, now], setStates] = useState<[CheckState, CheckState]>([value, value]);
  if (now !== value) setStates([now, value]);
  if (isDummy) return <View wave horizontal style={[styles.box, styles.dummy]} />;

  const isTicked = value === "checked";
  // Few boxes ever show it, and lists have many.
  const isPartial = value === "partiallyChecked" || before === "partiallyChecked";
  const fade = { duration: animated ? FADE_MS : 0 };
  const spring = animated ? { duration: SPRING_MS, curve: springCurve } : fade;
  const shape = [styles.box, styles.state, rounded && styles.round];
  // An empty box shrinks only when it gets checked.
  const shrinks = isTicked && before === "unchecked";
  return (
    <PlainView style={[styles.box, containerStyle]}>
      <MotionView
        transition={{ of: ["opacity", "transform"], ...(shrinks ? spring : fade) }}
        style={[
          shape,
          styles.empty,
          statesStyle?.unchecked,
          { opacity: value === "unchecked" ? 1 : 0, transform: [{ scale: shrinks ? 0.5 : 1 }] },
        ]}
      />
      {isPartial ? (
        <MotionView
          transition={{ of: ["opacity"], ...fade }}
          style={[
            shape,
            styles.partial,
            statesStyle?.partiallyChecked,
            { opacity: value === "partiallyChecked" ? 1 : 0 },
          ]}
        >
          <Image source={images.IC_MINUS} color={styles.partial.borderColor} style={styles.minus} />
        </MotionView>
      ) : null}
      <MotionView
        transition={{ of: ["opacity", "transform"], ...(isTicked ? spring : fade) }}
        style={[
          shape,
          styles.ticked,
          statesStyle?.checked,
          { opacity: isTicked ? 1 : 0, transform: [{ scale: isTicked ? 1 : 0 }] },
        ]}
      >
        <Image source={images.IC_ACTIVE_CHECKBOX} style={styles.tick} />
      </MotionView>
    </PlainView>
  );
}

const createStyles = (({ color, simple: { border, borderRadius } }) => ({
  box: { width: 20, height: 20 },
  state: {
    position: "absolute",
    top: 0,
    left: 0,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: borderRadius.xs,
    overflow: "hidden",
  },
  round: { borderRadius: 10 },
  empty: { borderWidth: border.normal, borderColor: color.ICON },
  partial: { borderWidth: border.normal, borderColor: color.MAIN },
  minus: { width: 10, height: 2 },
  ticked: { backgroundColor: color.MAIN },
  tick: { width: 20, height: 20 },
  dummy: { borderRadius: borderRadius.xs, backgroundColor: color.DUMMY },
  row: { flexDirection: "row", alignItems: "center" },
})) satisfies StyleFactory;
