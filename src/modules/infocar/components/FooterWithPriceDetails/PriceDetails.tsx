import { Fragment } from "react";
import { type StyleProp, type TextStyle, View } from "react-native";
import { useSelector } from "react-redux";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Divider } from "@/library/UI/Divider";
import { Tag } from "@/library/UI/Tag";
import { Text } from "@/library/UI/Text";
import { ToolTip } from "@/library/UI/ToolTip";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { CarPriceDetailsItemType, slCarPriceDetails } from "@/store/selectors/cars/openCar";
import { slAutoCardFooterLabel } from "../../selectors/labels";

const { Price, Discount, Total, Divider: Line } = CarPriceDetailsItemType;
/** Between two rows lies the larger gap of both. A row of an unknown kind isn't shown, and has none on either side. */
const GAPS = new Map<string, number>([
  [Price, 12],
  [Discount, 12],
  [Total, 12],
  [Line, 18],
]);
const getIndent = (type: string, next: string) => {
  const [gap, nextGap] = [GAPS.get(type), GAPS.get(next)];
  return gap && nextGap ? Math.max(gap, nextGap) : 0;
};

/** What the price of the car is made of. */
export function PriceDetails() {
  const styles = useStyles(createStyles);
  const details = useSelector(slCarPriceDetails);
  const labels = useSelector(slAutoCardFooterLabel);
  if (!details.isShow) return null;
  return (
    <View style={styles.details}>
      {labels.length > 0 ? (
        <View style={styles.labels}>
          {labels.map((label) => (
            <Tag key={label.text} {...label} containerStyle={styles.label} />
          ))}
        </View>
      ) : null}
      <View style={styles.titleRow}>
        <Text i18n heading={2} style={styles.title}>
          Возможные скидки
        </Text>
        {details.tooltipMarkdown ? <ToolTip text={details.tooltipMarkdown} /> : null}
      </View>
      {details.items.map(({ id, value, meta: { type, title } }, index, rows) => (
        <Fragment key={id}>
          <View style={{ height: index > 0 ? getIndent(rows[index - 1].meta.type, type) : 0 }} />
          {type === Line ? <Divider /> : null}
          {type !== Line && GAPS.has(type) ? (
            <PriceRow
              title={title}
              value={`${type === Discount ? "-" : ""}${formatNumber(value)}${NO_BREAK_SPACE}₽`}
              valueStyle={type === Discount ? styles.discount : type === Total && styles.total}
            />
          ) : null}
        </Fragment>
      ))}
    </View>
  );
}

interface PriceRowProps {
  title?: string;
  value: string;
  valueStyle?: StyleProp<TextStyle>;
}

function PriceRow({ title, value, valueStyle }: PriceRowProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Text style={[styles.text, styles.name]}>{title}</Text>
      <Text style={[styles.text, valueStyle]}>{value}</Text>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  details: { paddingTop: indent.l },
  labels: { alignItems: "flex-start", gap: indent.s, marginBottom: indent.l },
  label: { borderRadius: borderRadius.s },
  titleRow: { flexDirection: "row", alignItems: "center", gap: indent.s, marginBottom: indent.m },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.TEXT },
  row: { flexDirection: "row", gap: indent.s },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, color: color.TEXT },
  name: { flex: 1 },
  discount: { color: color.GREEN },
  total: { fontWeight: fontWeight.bold },
})) satisfies StyleFactory;
