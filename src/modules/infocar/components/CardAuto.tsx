import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Dots } from "@/library/UI/Dots";
import { Text } from "@/library/UI/Text";
import { usePhotoSize } from "./photoSize";

const PHOTOS = 2;

/** The place of the photos and the name of a car that is on its way. */
export function CardAuto() {
  const styles = useStyles(createStyles);
  const size = usePhotoSize();
  return (
    <View>
      <View style={[styles.photo, size]}>
        <Dots length={PHOTOS} currentIndex={0} style={styles.dots} />
      </View>
      <View style={styles.name}>
        <Text isDummy dummyStyle={styles.line} />
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { indent, margin } }) => ({
  photo: { justifyContent: "flex-end", backgroundColor: color.DUMMY },
  dots: { alignItems: "center", marginBottom: indent.s },
  name: { marginTop: 32, marginHorizontal: margin.normal },
  line: { maxWidth: 240, fontSize: 24, lineHeight: 30 },
})) satisfies StyleFactory;
