import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { ground } from "../givenColors";
import { isOff, Labels, Spinner, touchOf, WithIcon } from "./parts";
import { buttonStyles } from "./styles";
import { Touch } from "./Touch";
import type { VariantProps } from "./types";

/** A browser has no ripple: there the button fades as everywhere else. */
const hasRipple = process.env.EXPO_OS === "android";

export function Full(props: VariantProps) {
  const { style, color, isLoadBar, disabledColor, activityIndicator, activeOpacity, pressable, children } = props;
  const styles = useStyles(buttonStyles);
  const off = isOff(props);
  return (
    <Touch
      {...touchOf(props)}
      disabled={off}
      activeOpacity={activeOpacity || 0.7}
      ripple={pressable && hasRipple ? "#fff4" : undefined}
      style={[styles.full, style, ground(color), off && (ground(disabledColor) ?? styles.dimmed)]}
    >
      {isLoadBar ? (
        <Spinner activityIndicator={activityIndicator} size={36} color="white" />
      ) : (
        <View style={[styles.row, props.buttonContainerStyle]}>
          <WithIcon {...props} styles={styles}>
            <Labels {...props} styles={styles} />
          </WithIcon>
          {children}
        </View>
      )}
    </Touch>
  );
}
