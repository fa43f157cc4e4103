import { useState } from "react";
import { Switch as PlainSwitch, type SwitchProps as PlainSwitchProps } from "react-native";
import { useThemeColors } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { testLabel } from "./testLabel";

export interface SwitchProps
  extends Omit<PlainSwitchProps, "onValueChange" | "trackColor" | "ios_backgroundColor" | "accessibilityLabel"> {
  /** The position at the start. */
  initValue?: boolean;
  /** Taken over whenever it changes; not at the start. */
  value?: boolean;
  onValueChange(value: boolean): void;
  trackColorTrue?: string;
  trackColorFalse?: string;
  thumbColor?: string;
  /** For automated tests. */
  accessibilityLabel?: string;
}

/** Follows the finger at once, whatever its owner makes of the new value. */
export function Switch({
  initValue = false,
  value,
  onValueChange,
  trackColorTrue,
  trackColorFalse = "#9CA8B4",
  thumbColor,
  accessibilityLabel,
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
  // Browsers have a name of their own for the knob of a switch that is on, and no theme to take its colour from.
  const knobs = { thumbColor: knob, activeThumbColor: knob ?? MAIN };
  return (
    <PlainSwitch
      {...rest}
      {...testLabel(accessibilityLabel)}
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
