import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Placeholder } from "@/library/UI/Placeholder";

const ROWS = [1, 2, 3, 4, 5];

/** Boxes in the place of rows with a picture and two lines. */
export function RowsToCome() {
  const styles = useStyles(createStyles);
  return (
    <Placeholder style={styles.rows}>
      {ROWS.map((row) => (
        <View key={row} style={styles.row}>
          <View style={[styles.box, styles.picture]} />
          <View style={styles.lines}>
            <View style={[styles.box, styles.title]} />
            <View style={[styles.box, styles.text]} />
          </View>
        </View>
      ))}
    </Placeholder>
  );
}

const createStyles = (({ color, simple: { borderRadius, indent } }) => ({
  rows: { flexGrow: 1, gap: indent.xl, padding: indent.l, backgroundColor: color.BACKGROUND_CONTRAST },
  row: { flexDirection: "row", alignItems: "center", gap: indent.m },
  box: { borderRadius: borderRadius.xs, backgroundColor: color.DUMMY },
  picture: { width: 56, height: 56 },
  lines: { flex: 1, gap: indent.s },
  title: { height: 18 },
  text: { width: "60%", height: 14 },
})) satisfies StyleFactory;
