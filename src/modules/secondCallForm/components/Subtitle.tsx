import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";

/** Above a group of fields. */
export function Subtitle({ text }: { text: string }) {
  const styles = useStyles(createStyles);
  return (
    <Text i18n heading={2} style={styles.subtitle}>
      {text}
    </Text>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  subtitle: {
    marginTop: indent.s,
    fontSize: fontSize.l,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
})) satisfies StyleFactory;
