import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { ground } from "../givenColors";
import { Text } from "../Text";
import { isOff, Spinner, touchOf } from "./parts";
import { buttonStyles } from "./styles";
import { Touch } from "./Touch";
import type { VariantProps } from "./types";

export function FullG(props: VariantProps) {
  const { text, textStyle, style, isLoadBar, disabledColor, activityIndicator, activeOpacity, children } = props;
  const styles = useStyles(buttonStyles);
  const off = isOff(props);
  return (
    <Touch
      {...touchOf(props)}
      disabled={off}
      activeOpacity={activeOpacity || 0.7}
      style={[styles.fullG, style, off && (ground(disabledColor) ?? styles.dimmed)]}
    >
      {text ? (
        <Text
          i18n
          numberOfLines={1}
          ellipsizeMode="tail"
          style={[styles.fullGLabel, textStyle, isLoadBar && styles.hidden]}
        >
          {text}
        </Text>
      ) : null}
      {children}
      {isLoadBar && (
        <View style={styles.fullGLoad}>
          <Spinner activityIndicator={activityIndicator} size="large" color="white" />
        </View>
      )}
    </Touch>
  );
}
