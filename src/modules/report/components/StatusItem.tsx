import type { StyleProp, TextStyle } from "react-native";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import type { SectionStatus, Verdict } from "../view/types";

const SIGNS: Record<SectionStatus, { sign: string; name: string }> = {
  excellent: { sign: "✓", name: "Всё в порядке" },
  good: { sign: "✓", name: "Есть данные" },
  bad: { sign: "!", name: "Обратите внимание" },
  question: { sign: "?", name: "Нет данных" },
};

interface StatusItemProps extends Partial<Verdict> {
  titleStyle?: StyleProp<TextStyle>;
}

/** A text with a sign that tells at a glance what it means. */
export function StatusItem({ status, title, titleStyle }: StatusItemProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {status ? (
        <View accessible role="img" aria-label={SIGNS[status].name} style={[styles.circle, styles[status]]}>
          <Text style={styles.sign}>{SIGNS[status].sign}</Text>
        </View>
      ) : null}
      <Text style={[styles.title, titleStyle]}>{title}</Text>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  row: { flex: 1, flexDirection: "row", gap: indent.s },
  circle: { width: 20, height: 20, borderRadius: 10, alignItems: "center", justifyContent: "center" },
  sign: { color: color.WHITE, fontSize: fontSize.xs, lineHeight: 20, fontWeight: fontWeight.bold },
  title: { flex: 1, color: color.TEXT, fontSize: fontSize.m, lineHeight: lineHeight.m },
  excellent: { backgroundColor: color.GREEN },
  good: { backgroundColor: color.BLUE_GRAY },
  bad: { backgroundColor: color.NOTIFY },
  question: { backgroundColor: color.TERTIARY_TEXT },
})) satisfies StyleFactory;
