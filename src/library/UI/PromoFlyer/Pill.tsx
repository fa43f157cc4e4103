import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "../Text";
import { View } from "../View";

/** Looks like a button; what is pressed is the whole card. */
export function Pill({ text }: { text?: string }) {
  const styles = useStyles(pillStyles);
  if (!text) return null;
  return (
    <View style={styles.pill}>
      <Text i18n adjustsFontSizeToFit numberOfLines={1} ellipsizeMode="tail" style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const pillStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent } }) => ({
  pill: {
    maxWidth: "100%",
    marginTop: indent.s,
    paddingVertical: indent.xs,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    backgroundColor: color.MAIN,
  },
  text: { fontSize: fontSize.medium, fontWeight: fontWeight.regular, color: color.WHITE },
})) satisfies StyleFactory;
