import { useState } from "react";
import { Switch as PlainSwitch, type SwitchProps as PlainSwitchProps } from "react-native";
import { useThemeColors } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { testLabel } from "./testLabel";

interface SwitchProps
  extends Omit<PlainSwitchProps, "onValueChange" | "trackColor" | "ios_backgroundColor" | "accessibilityLabel"> {
  /** The initial position. */
  initValue?: boolean;
  /** Applied whenever it changes, but not on mount. */
  value?: boolean;
  onValueChange(value: boolean): void;
  trackColorTrue?: string;
  trackColorFalse?: string;
  thumbColor?: string;
  /** For automated tests. */
  accessibilityLabel?: string;
}

/** Flips at once, whatever its owner does with the new value. */
export function Switch({
  initValue = false,
  value,
  onValueChange,
  trackColorTrue,
  trackColorFalse = "#9CA8B4",
  thumbColor,
  accessibilityLabel,
  "aria-label": name,
  ...rest
}: SwitchProps) {
  const { GREEN, MAIN } = useThemeColors();
  const { isIos } = Platform.PlatformType;
  const [isTrue, setTrue] = useState(Boolean(initValue));
  const [lastValue, setLastValue] = useState(value);
  if (lastValue !== value) {
    setLastValue(value);
    setTrue(Boolean(value));
  }

  const knob = thumbColor ?? (isIos ? "#fff" : undefined);
  // Browsers have a prop of their own for the thumb colour of a switch that is on, and no theme to take it from.
  const knobs = { thumbColor: knob, activeThumbColor: knob ?? MAIN };
  return (
    <PlainSwitch
      {...rest}
      // React Native's own switch ignores `aria-label`.
      accessibilityLabel={testLabel(accessibilityLabel)["aria-label"] ?? name}
      {...knobs}
      value={isTrue}
      trackColor={{ true: trackColorTrue ?? (isIos ? GREEN : "#ddd"), false: trackColorFalse }}
      ios_backgroundColor={trackColorFalse}
      onValueChange={(next) => {
        onValueChange(next);
        setTrue(next);
      }}
    />
  );
}
