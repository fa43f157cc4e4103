import { BlurView } from "expo-blur";
import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Text } from "../Text";
import { View } from "../View";

export interface AvatarDimmerBadgeProps {
  /** Russian; translated when drawn. */
  label?: string;
  /** Only on iOS. */
  blurBackground?: boolean;
  backgroundStyle?: StyleProp<ViewStyle>;
}

/** Darkens an avatar under a few words. */
export function AvatarDimmerBadge({ label, blurBackground, backgroundStyle }: AvatarDimmerBadgeProps) {
  const styles = useStyles(badgeStyles);
  return (
    <View style={styles.box}>
      {blurBackground && Platform.PlatformType.isIos && <BlurView intensity={1} style={styles.fill} />}
      <View style={[styles.fill, styles.dark, backgroundStyle]} />
      <Text i18n style={styles.label}>
        {label}
      </Text>
    </View>
  );
}

const badgeStyles = (({ color, macro, simple: { fontFamily, fontSize, indent, lineHeight } }) => ({
  box: { position: "absolute", top: 0, left: 0, width: 60, height: 60, justifyContent: "center" },
  fill: macro.absoluteFillObject,
  dark: { backgroundColor: color.BLACK, opacity: 0.7 },
  label: {
    margin: indent.xs,
    fontFamily: fontFamily.RUVudoZezeZezizive,
    fontSize: fontSize.xs,
    lineHeight: lineHeight.xs,
    textAlign: "center",
    color: color.WHITE,
  },
})) satisfies StyleFactory;
