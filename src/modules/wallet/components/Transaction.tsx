import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { WalletTransactionRow } from "../selectors";

export function Transaction({ name, date, amount }: WalletTransactionRow) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <View style={styles.circle}>
        <Image source={images.IC_WALLET} resizeMode="contain" color={styles.icon.color} style={styles.picture} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} ellipsizeMode="tail" style={styles.name}>
          {name}
        </Text>
        <Text style={styles.date}>{date}</Text>
      </View>
      <Text style={[styles.amount, amount.includes("+") && styles.income]}>{amount}</Text>
    </View>
  );
}

const SIZE = 36;

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: indent.m,
    marginHorizontal: indent.l,
    paddingVertical: indent.m,
    borderBottomWidth: 1,
    borderColor: color.BORDER_CHAT_CARD,
  },
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.IMAGE_DUMMY,
  },
  icon: { color: color.MAIN },
  picture: { width: 20, height: 20 },
  texts: { flex: 1, gap: indent.xxs },
  name: { color: color.TEXT, fontSize: fontSize.m, lineHeight: lineHeight.m },
  date: { color: color.TERTIARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s },
  amount: { color: color.TEXT, fontSize: fontSize.m, fontWeight: fontWeight.semibold },
  income: { color: color.GREEN },
})) satisfies StyleFactory;
