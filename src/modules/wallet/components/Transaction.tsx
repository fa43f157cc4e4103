import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Placeholder } from "@/library/UI/Placeholder";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";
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

const DUMMIES = ["isDummy1", "isDummy2", "isDummy3"];

/** Stands in for the movements until they have come. */
export function DummyTransactions() {
  const styles = useStyles(createStyles);
  return (
    <Placeholder>
      {DUMMIES.map((id) => (
        <View key={id} style={styles.row}>
          <View style={styles.circle} />
          <View style={styles.texts}>
            <Text isDummy style={[styles.date, styles.dummyName]} />
            <Text isDummy style={[styles.date, styles.dummyDate]} />
          </View>
        </View>
      ))}
    </Placeholder>
  );
}

export function NoTransactions() {
  const styles = useStyles(createStyles);
  return (
    <View late isShow delay={500} duration={200} style={styles.empty}>
      <Image source={images.IMG_DUMMY_HISTORY} resizeMode="contain" style={styles.emptyPicture} />
      <Text i18n style={styles.emptyTitle}>
        У вас пока нет операций
      </Text>
      <Text i18n style={styles.emptyText}>
        {`Здесь будут показаны все движения денежных средств на вашем счете в ${Platform.appName}`}
      </Text>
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
  dummyName: { width: 150 },
  dummyDate: { width: 72 },
  empty: { alignItems: "center", gap: indent.s, paddingHorizontal: indent.xl, paddingVertical: indent.xxxl },
  emptyPicture: { width: 64, height: 64, marginBottom: indent.s },
  emptyTitle: { color: color.TEXT, fontSize: fontSize.m, fontWeight: fontWeight.semibold, textAlign: "center" },
  emptyText: { color: color.SECONDARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s, textAlign: "center" },
})) satisfies StyleFactory;
