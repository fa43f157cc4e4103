import { View } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Tag } from "@/library/UI/Tag";
import { Text } from "@/library/UI/Text";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slAutoCardPriceHeaderLabel } from "../../selectors/labels";

/** What the car is called, and what it costs. */
export function CarPriceHeaderRow() {
  const styles = useStyles(createStyles);
  const { name, price, pricePrefix } = useSelector(slAutoInfo);
  const label = useSelector(slAutoCardPriceHeaderLabel);
  if (!name) return null;
  return (
    <View style={styles.block}>
      <Text heading={1} accessibilityLabel={al("infocar", "autoCard", "name")} style={styles.title}>
        {name}
      </Text>
      {price ? (
        <View style={styles.row}>
          <Text numberOfLines={1} ellipsizeMode="tail" style={styles.price}>
            {pricePrefix ? <Text style={styles.prefix}>{`${pricePrefix} `}</Text> : null}
            {`${formatNumber(price)}${NO_BREAK_SPACE}₽`}
          </Text>
          {label ? <Tag {...label} containerStyle={styles.label} /> : null}
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  block: { paddingTop: indent.s, paddingHorizontal: indent.l, backgroundColor: color.BACKGROUND_CONTRAST },
  title: { marginBottom: indent.l, fontSize: fontSize.l, lineHeight: lineHeight.l, color: color.TEXT },
  // A label that finds no room beside the price stands below it.
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: indent.xs, marginBottom: indent.s },
  price: {
    flexGrow: 1,
    maxWidth: "100%",
    fontSize: fontSize.xxl,
    lineHeight: lineHeight.xxl,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  prefix: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.regular },
  label: { borderRadius: borderRadius.s },
})) satisfies StyleFactory;
