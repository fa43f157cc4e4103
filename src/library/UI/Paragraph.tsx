import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "./Text";
import { View } from "./View";

interface ParagraphProps {
  /** Shown in the circle. */
  simbol?: string | number;
  text?: string;
  hint?: string;
  style?: StyleProp<ViewStyle>;
}

/** A numbered point. */
export function Paragraph({ simbol, text, hint, style }: ParagraphProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.row, style]}>
      <View style={styles.circle}>
        <Text style={styles.symbol}>{simbol}</Text>
      </View>
      <View style={styles.texts}>
        <Text style={styles.text}>{text}</Text>
        <Text style={styles.hint}>{hint}</Text>
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, margin } }) => ({
  row: { flexDirection: "row", marginBottom: margin.normal },
  circle: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: "center",
    justifyContent: "center",
    marginRight: margin.mini,
    backgroundColor: color.MAIN,
  },
  symbol: { fontSize: 13, fontWeight: fontWeight.semibold, color: color.WHITE },
  texts: { flex: 1 },
  text: { fontSize: fontSize.normal },
  hint: { marginTop: indent.xs, fontSize: fontSize.medium },
})) satisfies StyleFactory;
