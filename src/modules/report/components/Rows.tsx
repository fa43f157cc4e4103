import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import type { ReportRow } from "../view/types";
import { StatusItem } from "./StatusItem";

const SHORT = 10;

/** Labels and values. Short labels leave the values more room. */
export function Rows({ rows }: { rows: readonly ReportRow[] }) {
  const styles = useStyles(createStyles);
  const isShort = rows.every(({ title }) => title.length < SHORT);
  return (
    <View style={styles.rows}>
      {rows.map(({ id, title, value, comment, status }) => (
        <View key={id} style={styles.rows}>
          <View style={styles.row}>
            <Text style={[styles.label, isShort && styles.short]}>{title}</Text>
            <StatusItem title={value} status={status} titleStyle={[styles.value, comment ? styles.other : undefined]} />
          </View>
          {comment ? <Text style={styles.comment}>{comment}</Text> : null}
        </View>
      ))}
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, lineHeight } }) => ({
  rows: { gap: indent.m },
  row: { flexDirection: "row", gap: indent.m },
  label: { flex: 1, color: color.TERTIARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s },
  short: { flex: 0.5 },
  value: { fontSize: fontSize.s, lineHeight: lineHeight.s },
  other: { color: color.NOTIFY },
  comment: {
    paddingVertical: indent.xs,
    paddingHorizontal: indent.s,
    overflow: "hidden",
    borderRadius: borderRadius.s,
    backgroundColor: "rgba(255, 85, 86, 0.15)",
    color: color.NOTIFY,
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
  },
})) satisfies StyleFactory;
