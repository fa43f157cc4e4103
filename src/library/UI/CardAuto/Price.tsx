import { al } from "@/library/al";
import { I } from "@/library/I";
import { useStyles } from "@/library/theme";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { Button } from "../Button";
import { Text } from "../Text";
import { View } from "../View";
import { cardAutoStyles } from "./styles";
import type { CardAutoProps } from "./types";

type PriceProps = Pick<CardAutoProps, "price" | "creditPrice" | "isDummy" | "accessibilityLabel"> & {
  onPressCredit?(): void;
};

const inRoubles = (price?: string) => (price ? `${price}${NO_BREAK_SPACE}₽` : "");

/** The price, or the monthly payment with the price beside it. */
export function Price({ price, creditPrice, isDummy, accessibilityLabel, onPressCredit }: PriceProps) {
  const styles = useStyles(cardAutoStyles);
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
