import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { Button } from "../Button";
import { Text } from "../Text";
import { View } from "../View";
import type { CardAutoProps } from "./CardAuto";

type PriceProps = Pick<CardAutoProps, "price" | "creditPrice" | "isDummy" | "accessibilityLabel"> & {
  onPressCredit?(): void;
};

const inRoubles = (price?: string) => (price ? `${price}${NO_BREAK_SPACE}₽` : "");

/** The price, or the monthly payment with the price beside it. */
export function Price({ price, creditPrice, isDummy, accessibilityLabel, onPressCredit }: PriceProps) {
  const styles = useStyles(createStyles);
  if (!creditPrice) {
    return (
      <View style={styles.priceRow}>
        <Text isDummy={isDummy} dummyStyle={styles.priceDummy} style={styles.price}>
          {inRoubles(price)}
        </Text>
      </View>
    );
  }
  return (
    <View style={styles.priceRow}>
      <Button activeOpacity={onPressCredit ? undefined : 1} style={styles.payment} onAction={onPressCredit}>
        <Text
          isDummy={isDummy}
          dummyStyle={styles.priceDummy}
          accessibilityLabel={al(accessibilityLabel, "creditMonthlyPayment")}
          style={styles.price}
        >
          <Text style={styles.paymentWord}>{I.text("от")}</Text> {inRoubles(creditPrice)}
          <Text style={styles.paymentWord}>{I.text("/мес")}</Text>
        </Text>
      </Button>
      <Text isDummy={isDummy} style={styles.fullPrice}>
        {inRoubles(price)}
      </Text>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, lineHeight, indent } }) => ({
  // What doesn't fit beside the payment goes under it.
  priceRow: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", marginTop: indent.xs },
  price: { fontSize: fontSize.over, fontWeight: fontWeight.bold, lineHeight: lineHeight.xl, color: color.TEXT },
  priceDummy: { width: 100 },
  payment: { marginRight: indent.l },
  paymentWord: { fontSize: fontSize.medium, fontWeight: fontWeight.bold, marginBottom: indent.xxs },
  fullPrice: {
    alignSelf: "center",
    fontSize: fontSize.m,
    fontWeight: fontWeight.semibold,
    lineHeight: lineHeight.l,
    color: color.TEXT_MEDIUM,
  },
})) satisfies StyleFactory;
