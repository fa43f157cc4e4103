import { type StyleFactory, useStyles } from "@/library/theme";
import { CharacteristicsList } from "@/library/UI/CharacteristicsList";
import { Placeholder } from "@/library/UI/Placeholder";
import { usePhotoSize } from "@/library/UI/usePhotoSize";
import { View } from "@/library/UI/View";

const TILES = Array.from({ length: 8 }, (_, index) => ({ id: `d${index + 1}` }));

/** Stands there while the report loads. */
export function DummyScreen() {
  const styles = useStyles(createStyles);
  const size = usePhotoSize();
  return (
    <Placeholder style={styles.screen}>
      <View style={[size, styles.dummy]} />
      <View style={[styles.dummy, styles.name]} />
      <CharacteristicsList isDummy characteristics={TILES} styleContent={styles.tiles} />
    </Placeholder>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  dummy: { backgroundColor: color.DUMMY },
  name: { width: 240, height: 24, margin: indent.l },
  tiles: { marginHorizontal: indent.l },
})) satisfies StyleFactory;
