import { type StyleFactory, useStyles } from "@/library/theme";
import { Placeholder } from "@/library/UI/Placeholder";
import { Slider } from "@/library/UI/Slider";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

const PAIRS = [
  ["70%", "60%"],
  ["80%", "70%"],
] as const;
const LINES = ["40%", "70%", "100%", "70%", "100%"] as const;

/** Stands in for the forms until they have come. */
export function DummyForm() {
  const styles = useStyles(createStyles);
  return (
    <Placeholder style={styles.box}>
      {[30, 70].map((value) => (
        <View key={value} style={styles.slider}>
          <Slider isDummy minimumValue={10} maximumValue={100} step={10} initValue={value} />
        </View>
      ))}
      {PAIRS.map((pair) => (
        <View key={pair[0]} style={styles.pair}>
          {pair.map((maxWidth) => (
            <View key={maxWidth} style={styles.half}>
              <Text isDummy style={[styles.line, { maxWidth }]} />
            </View>
          ))}
        </View>
      ))}
      {LINES.map((maxWidth, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change
        <Text key={place} isDummy style={[styles.line, place === 0 ? styles.first : styles.next, { maxWidth }]} />
      ))}
    </Placeholder>
  );
}

const createStyles = (({ simple: { fontSize, indent } }) => ({
  box: { paddingHorizontal: indent.l },
  slider: { marginTop: indent.l },
  pair: { flexDirection: "row", marginTop: indent.l },
  half: { flex: 1 },
  line: { fontSize: fontSize.l, minHeight: 20 },
  first: { marginTop: indent.xxl },
  next: { marginTop: indent.l },
})) satisfies StyleFactory;
