import { type StyleFactory, useStyles } from "@/library/theme";
import { CharacteristicsList } from "@/library/UI/CharacteristicsList";
import { View } from "@/library/UI/View";
import { CardAuto } from "./CardAuto";
import { HeaderSpacerRow } from "./rows/plain";

const CHARACTERISTICS = Array.from({ length: 8 }, (_, index) => ({ id: `d${index + 1}` }));

/** Stands there while the car loads. */
export function DummyScreen() {
  const styles = useStyles(createStyles);
  return (
    <View wave horizontal aria-label="Загрузка" style={styles.screen}>
      <HeaderSpacerRow />
      <CardAuto />
      <View style={styles.line} />
      <CharacteristicsList isDummy characteristics={CHARACTERISTICS} styleContent={styles.characteristics} />
      <View style={styles.line} />
    </View>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  line: { height: 1, marginHorizontal: indent.l, backgroundColor: color.DUMMY },
  characteristics: { marginHorizontal: indent.l },
})) satisfies StyleFactory;
