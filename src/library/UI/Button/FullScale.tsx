import { StyleSheet, View } from "react-native";
import { useStyles } from "@/library/theme";
import { ActivityIndicator } from "../ActivityIndicator";
import { ground } from "../givenColors";
import { Text } from "../Text";
import { isOff, WithIcon } from "./parts";
import { ScaleButton } from "./ScaleButton";
import { buttonStyles } from "./styles";
import type { VariantProps } from "./types";

export function FullScale(props: VariantProps) {
  const { text, textStyle, textProps, style, color, isLoadBar, activeOpacity = 0.65, children } = props;
  const styles = useStyles(buttonStyles);
  const off = isOff(props);
  return (
    <ScaleButton
      {...props}
      min={0.95}
      isSpring={false}
      disabled={off}
      style={[
        styles.fullScale,
        // Its label has no limit of lines: a long one needs room, unless the caller says how high the button is.
        StyleSheet.flatten(style)?.height === undefined && styles.growing,
        ground(color),
        style,
        off && { opacity: activeOpacity },
      ]}
    >
      {isLoadBar ? (
        <ActivityIndicator size={28} color="white" />
      ) : (
        <View style={styles.row}>
          <WithIcon {...props} styles={styles}>
            {text ? (
              <Text i18n {...textProps} style={[styles.mainLabel, textStyle]}>
                {text}
              </Text>
            ) : null}
          </WithIcon>
          {children}
        </View>
      )}
    </ScaleButton>
  );
}
