import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Placeholder } from "@/library/UI/Placeholder";
import { usePhotoSize } from "@/library/UI/usePhotoSize";
import { HeaderSpacerRow } from "./rows/HeaderSpacerRow";

const CHARACTERISTICS = [1, 2, 3, 4, 5, 6, 7, 8];

/**
 * Stands there while the car loads, and at the first opening its code: it comes with the app, so it is made of boxes
 * alone. They lie where the name, the price, the photos and the characteristics will be.
 */
export function DummyScreen() {
  const styles = useStyles(createStyles);
  return (
    <Placeholder style={styles.screen}>
      <HeaderSpacerRow />
      <View style={[styles.box, styles.name]} />
      <View style={[styles.box, styles.price]} />
      <View style={[styles.photo, usePhotoSize()]} />
      <CharacteristicsToCome />
    </Placeholder>
  );
}

export function CharacteristicsToCome() {
  const styles = useStyles(createStyles);
  return (
    <>
      <View style={[styles.box, styles.title]} />
      {CHARACTERISTICS.map((row) => (
        <View key={row} style={styles.row}>
          <View style={[styles.box, styles.characteristic]} />
          <View style={[styles.box, styles.value]} />
        </View>
      ))}
    </>
  );
}

const createStyles = (({ color, simple: { borderRadius, indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  box: { marginHorizontal: indent.l, borderRadius: borderRadius.xs, backgroundColor: color.DUMMY },
  name: { width: 240, height: 24, marginTop: indent.s },
  price: { width: 160, height: 32, marginTop: indent.l, marginBottom: 20 },
  photo: { backgroundColor: color.DUMMY },
  title: { width: 200, height: 24, marginTop: 48, marginBottom: indent.l },
  row: { marginBottom: indent.l },
  characteristic: { width: 140, height: 20 },
  value: { position: "absolute", left: "50%", width: 108, height: 20, marginHorizontal: 0 },
})) satisfies StyleFactory;
