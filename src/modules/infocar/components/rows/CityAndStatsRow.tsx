import { View } from "react-native";
import { useSelector } from "react-redux";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { slAutoInfo } from "@/store/selectors/cars/openCar";

/** Where the car stands. */
export function CityAndStatsRow() {
  const styles = useStyles(createStyles);
  const { city } = useSelector(slAutoInfo);
  if (!city) return null;
  return (
    <View style={styles.row}>
      <Image source={images.IC_POINT_MAP} resizeMode="contain" style={styles.icon} />
      <Text style={styles.text}>{city}</Text>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  row: { flexDirection: "row", alignItems: "center", gap: indent.xs, marginHorizontal: indent.l },
  // The picture has an empty edge.
  icon: { width: 24, height: 24, marginLeft: -6 },
  text: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;
