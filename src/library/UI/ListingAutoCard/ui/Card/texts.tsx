/*
 * Draws the title and the price of a card, each as a single Line. Both are memoized on plain
 * strings, so a new render of the card with the same texts skips them.
 */
import { memo } from "react";
import { useStyles } from "@/library/theme";
import { useSkeleton } from "../../../Skeleton";
import { Text } from "../../../Text";
import { Line } from "./Line";
import { cardStyles } from "./styles";

export const Title = memo(({ title }: { title: string }) => {
  const styles = useStyles(cardStyles);
  return <Line style={styles.title}>{title}</Line>;
});

interface PriceProps {
  /** As it is shown. */
  price: string;
  prefix?: string;
}

export const Price = memo(({ price, prefix }: PriceProps) => {
  const styles = useStyles(cardStyles);
  // The prefix is left out while the skeleton shows, so the placeholder is sized by the price
  // alone.
  const { enabled } = useSkeleton();
  return (
    <Line style={styles.price}>
      {prefix && !enabled ? <Text style={styles.pricePrefix}>{`${prefix} `}</Text> : null}
      {price}
    </Line>
  );
});
