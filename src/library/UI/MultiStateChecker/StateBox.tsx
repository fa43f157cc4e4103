import { useState } from "react";
import { View as PlainView, type StyleProp, type ViewStyle } from "react-native";
import { images, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { SPRING_MS, springCurve } from "../Button/spring";
import { Image } from "../Image";
import { View } from "../View";
import { boxStyles } from "./styles";

export type CheckState = "unchecked" | "partiallyChecked" | "checked";

export interface StateBoxProps {
  value: CheckState;
  isDummy?: boolean;
  rounded?: boolean;
  /** Off: a new state stands at once. */
  animated?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Added to the looks of the single states. */
  statesStyle?: Partial<Record<CheckState, StyleProp<ViewStyle>>>;
}

const FADE_MS = 100;

/** The box of a checkbox: its three states lie on each other, and the one that holds is seen. */
export function StateBox({ value, isDummy, rounded, animated = true, containerStyle, statesStyle }: StateBoxProps) {
  const styles = useStyles(boxStyles);
  const [[before, now], setStates] = useState<[CheckState, CheckState]>([value, value]);
  if (now !== value) setStates([now, value]);
  if (isDummy) return <View wave horizontal style={[styles.box, styles.dummy]} />;

  const isTicked = value === "checked";
  const fade = { duration: animated ? FADE_MS : 0 };
  const spring = animated ? { duration: SPRING_MS, curve: springCurve } : fade;
  const shape = [styles.box, styles.state, rounded && styles.round];
  // An empty box shrinks only when the tick takes its place.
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
