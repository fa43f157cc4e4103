import { memo } from "react";
import { View } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { Analytics } from "@/services/Analytics";
import { CarCard, isNewCard } from "@/smartComponents/CarCard";
import type { CarRow, ListingRow } from "@/store/selectors/cars/lists";
import type { Spot } from "../flyers";
import { Flyer } from "./Flyers";

interface RowProps {
  onPressCard(row: CarRow): void;
  onPressFavorites(row: CarRow): void;
  onPressCredit(row: CarRow): void;
  row: ListingRow;
  /** What stands above it. */
  spots?: readonly Spot[];
}

const swipe = () => Analytics.customEvent(ANALYTICS_EVENT_TYPE.LISTING_SWIPE_GALLERY_CAR);

const isCar = (row: ListingRow): row is CarRow => "uuid" in row;

/** A car or a title, with the flyers above it. Drawn again only when its car changes. */
export const Row = memo(({ row, spots, ...presses }: RowProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {spots?.map((spot) => (
        <Flyer key={spot.kind} spot={spot} />
      ))}
      {isCar(row) ? (
        <CarCard
          {...presses}
          card={row}
          accessibilityLabel={`listCar_view_cardAuto_${row.uuid}`}
          onSlideChange={swipe}
        />
      ) : (
        <RecommendationsTitle />
      )}
    </View>
  );
});

function RecommendationsTitle() {
  const styles = useStyles(createStyles);
  return (
    <Text i18n heading={2} style={styles.title}>
      {"Похожие предложения\nв других регионах"}
    </Text>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  /** The usual card has a margin of its own. */
  row: { marginBottom: isNewCard() ? indent.l : 0 },
  title: { margin: indent.l, fontSize: fontSize.l, fontWeight: fontWeight.semibold, color: color.TEXT },
})) satisfies StyleFactory;
