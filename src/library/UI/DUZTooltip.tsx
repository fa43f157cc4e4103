import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

interface DUZTooltipProps {
  tooltip?: {
    /** Background colour. */
    color?: string;
    /** The icon's address. */
    icon?: string | null;
    title?: string | null;
    text?: string | null;
  };
  style?: StyleProp<ViewStyle>;
}

/** A hint on a coloured background; null without one. */
export function DUZTooltip({ tooltip, style }: DUZTooltipProps) {
  const styles = useStyles(createStyles);
  if (!tooltip) return null;
  const { color, icon, title, text } = tooltip;
  return (
    <View style={[styles.box, { backgroundColor: color }, style]}>
      {icon ? <Image source={icon} style={styles.icon} /> : null}
      <View style={styles.texts}>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        <Text style={styles.text}>{text}</Text>
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, lineHeight, margin, padding } }) => {
  const text = { fontSize: fontSize.medium, lineHeight: lineHeight.s, color: color.DARK };
  return {
    box: {
      flexDirection: "row",
      paddingHorizontal: padding.mini,
      paddingVertical: padding.normal,
      borderRadius: borderRadius.normal,
    },
    icon: { width: 40, height: 40, marginHorizontal: margin.mini },
    texts: { flex: 1 },
    title: { ...text, fontWeight: fontWeight.semibold },
    text: { ...text, fontWeight: fontWeight.regular },
  };
}) satisfies StyleFactory;
