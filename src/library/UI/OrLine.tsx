import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "./Text";
import { View } from "./View";

/** Between two ways to the same end. */
export function OrLine() {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      <Text i18n style={styles.text}>
        или
      </Text>
      <View style={styles.line} />
    </View>
  );
}

const createStyles = (({ color, simple: { border, fontSize, indent, lineHeight } }) => ({
  row: { flexDirection: "row", alignItems: "center", gap: indent.m },
  line: { flex: 1, height: border.normal, backgroundColor: color.GRAY_BORDER },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;
