import type { ReactNode } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

interface FilterOptionBlockProps {
  title?: string;
  /** Without them the content reaches the edges of the screen, as rows that scroll sideways do. */
  withContentIndents?: boolean;
  children: ReactNode;
}

/** The frame of a field: its title above its control. */
export function FilterOptionBlock({ title, withContentIndents = true, children }: FilterOptionBlockProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.block}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      <View style={withContentIndents && styles.indented}>{children}</View>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  block: { marginTop: indent.xl, backgroundColor: color.BACKGROUND_CONTRAST },
  title: {
    marginHorizontal: indent.l,
    marginBottom: indent.s,
    fontSize: fontSize.medium,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.semibold,
  },
  indented: { paddingHorizontal: indent.l },
})) satisfies StyleFactory;
