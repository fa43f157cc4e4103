import { useWindowDimensions, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Placeholder } from "@/library/UI/Placeholder";
import { View as KitView } from "@/library/UI/View";
import { Config } from "@/services/Config";

/** The height of a photo by the width of the window, as the two kinds of cards have it. */
const PHOTO_RATIO = { usual: 216 / 343, new: 0.66 };
const LINES: ViewStyle[] = [{ height: 20 }, { width: 100, height: 28 }, { height: 16 }];

/** A list of cars before its code is there. It comes with the app, so it is made of boxes alone. */
export function CarsToCome() {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const kind = Config.config.ABTesting.isShowCardAutoV2 ? "new" : "usual";
  const photo = [styles.box, kind === "usual" && styles.framed, { height: width * PHOTO_RATIO[kind] }];
  return (
    <View style={styles.screen}>
      <KitView statusBar statusBarIos style={styles.header}>
        <View style={styles.bar} />
      </KitView>
      <Placeholder style={styles.list}>
        {[1, 2, 3].map((card) => (
          <View key={card} style={styles.card}>
            <View style={photo} />
            {LINES.map((line) => (
              <View key={line.height?.toString()} style={[styles.box, styles.line, line]} />
            ))}
          </View>
        ))}
      </Placeholder>
    </View>
  );
}

const createStyles = (({ color, constants, simple: { borderRadius, indent } }) => ({
  screen: { flex: 1, backgroundColor: color.WHITE },
  header: { backgroundColor: color.BACKGROUND_HEADER_CONTRAST },
  bar: { height: constants?.topBarHeight || 44, borderBottomWidth: 0.5, borderBottomColor: color.GRAY_BORDER },
  list: { flex: 1, paddingTop: indent.l },
  card: { gap: indent.s, marginBottom: 27 },
  box: { backgroundColor: color.DUMMY },
  framed: { marginHorizontal: indent.l, borderRadius: borderRadius.normal },
  line: { marginHorizontal: indent.l, borderRadius: borderRadius.xs },
})) satisfies StyleFactory;
