import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Dots } from "@/library/UI/Dots";
import { Text } from "@/library/UI/Text";
import { usePhotoSize } from "@/library/UI/usePhotoSize";

/** The name, the price and the photos of a car that is on its way, where they will stand. */
export function CardAuto() {
  const styles = useStyles(createStyles);
  return (
    <>
      <View style={styles.texts}>
        <Text isDummy dummyStyle={styles.name} />
        <Text isDummy dummyStyle={styles.price} />
      </View>
      <View style={[styles.photo, usePhotoSize()]} />
      <Dots length={2} currentIndex={0} style={styles.dots} dotStyle={styles.dot} />
    </>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  texts: { gap: indent.l, paddingTop: indent.s, paddingBottom: indent.s + indent.m, paddingHorizontal: indent.l },
  name: { maxWidth: 240, fontSize: fontSize.l, lineHeight: lineHeight.l },
  price: { maxWidth: 160, fontSize: fontSize.xxl, lineHeight: lineHeight.xxl },
  photo: { backgroundColor: color.DUMMY },
  dots: { alignItems: "center", marginVertical: indent.s },
  dot: { backgroundColor: color.DUMMY },
})) satisfies StyleFactory;
