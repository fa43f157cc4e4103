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
      <CharacteristicsList isDummy characteristics={CHARACTERISTICS} styleContent={styles.characteristics} />
    </View>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  characteristics: { marginHorizontal: indent.l },
})) satisfies StyleFactory;
