import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { ground, tint } from "../givenColors";
import { Image } from "../Image";
import { Text } from "../Text";
import { isOff, Spinner, touchOf } from "./parts";
import { buttonStyles } from "./styles";
import { Touch } from "./Touch";
import type { VariantProps } from "./types";

export function Around(props: VariantProps) {
  const { text, textStyle, style, color, icon, iconStyle, iconColor, isLoadBar, disabledColor } = props;
  const styles = useStyles(buttonStyles);
  const off = isOff(props);
  return (
    <Touch
      {...touchOf(props)}
      disabled={off}
      activeOpacity={0.7}
      style={[
        styles.around,
        style,
        color ? { borderColor: color } : undefined,
        off && [styles.dimmed, ground(disabledColor)],
      ]}
    >
      {isLoadBar ? (
        <Spinner activityIndicator={props.activityIndicator} size={36} color={color || "black"} />
      ) : (
        <View style={styles.row}>
          {icon ? (
            <Image
              source={icon}
              resizeMode="contain"
              color={color || iconColor}
              style={[styles.icon, text ? styles.iconBefore : undefined, iconStyle]}
            />
          ) : null}
          {text ? (
            <Text i18n numberOfLines={1} ellipsizeMode="tail" style={[styles.aroundLabel, tint(color), textStyle]}>
              {text}
            </Text>
          ) : null}
          {props.children}
        </View>
      )}
    </Touch>
  );
}
