import { memo } from "react";
import { useWindowDimensions, View } from "react-native";
import { useAccess } from "@/library/AccessLayer";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { CardAuto } from "@/library/UI/CardAuto";
import { Favorite } from "@/library/UI/Favorite";
import { FloatingElement } from "@/library/UI/FloatingElement";
import { FavoriteIcon, Footer, ListingAutoCard, NotPublished, VideoTag } from "@/library/UI/ListingAutoCard";
import { Text } from "@/library/UI/Text";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import type { CarRow, ListingRow } from "@/store/selectors/cars/lists";
import type { Spot } from "../flyers";
import { Flyer } from "./Flyers";

export interface CardPresses {
  onPressCard(row: CarRow): void;
  onPressFavorites(row: CarRow): void;
}

interface RowProps extends CardPresses {
  row: ListingRow;
  /** What stands above it. */
  spots?: readonly Spot[];
}

const isCar = (row: ListingRow): row is CarRow => "uuid" in row;

/** A car or a title, with the flyers above it. Drawn again only when its car changes. */
export const Row = memo(({ row, spots, ...presses }: RowProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {spots?.map((spot) => (
        <Flyer key={spot.kind} spot={spot} />
      ))}
      {isCar(row) ? <Card row={row} {...presses} /> : <RecommendationsTitle />}
    </View>
  );
});

const swipe = () => Analytics.customEvent(ANALYTICS_EVENT_TYPE.LISTING_SWIPE_GALLERY_CAR);

export function Card({ row, ...presses }: CardPresses & { row: CarRow }) {
  const Kind = Config.config.ABTesting.isShowCardAutoV2 ? NewCard : UsualCard;
  return <Kind row={row} {...presses} accessibilityLabel={`listCar_view_cardAuto_${row.uuid}`} />;
}

interface CardProps extends CardPresses {
  row: CarRow;
  accessibilityLabel: string;
}

function UsualCard({ row, accessibilityLabel, onPressCard, onPressFavorites }: CardProps) {
  const hasAccess = useAccess();
  return (
    <CardAuto
      idCar={row.uuid}
      accessibilityLabel={accessibilityLabel}
      name={row.name}
      photoList={row.photoList}
      price={row.price}
      creditPrice={hasAccess ? row.creditPrice : undefined}
      mileage={row.mileage}
      engine={row.engine}
      city={row.city}
      bages={row.bages}
      label={row.label}
      isPublished={row.isPublished}
      isNewBadge={row.isNewBadge}
      isResize={false}
      isFavorites={row.isFavorites}
      renderSpecialComponent={() => <Favorite isFavorites={row.isFavorites} onAction={() => onPressFavorites(row)} />}
      renderBottomLeftCornerComponent={row.hasVideoInGallery ? () => <VideoTag /> : undefined}
      onAction={() => onPressCard(row)}
      onSlideChange={swipe}
    />
  );
}

/** The height of a photo by its width. */
const PHOTO_RATIO = 0.66;

function NewCard({ row, accessibilityLabel, onPressCard, onPressFavorites }: CardProps) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  return (
    <ListingAutoCard
      galleryItems={row.galleryItemsV2}
      name={row.nameV2}
      price={row.priceV2}
      pricePrefix={row.pricePrefixV2}
      characterstics={row.charactersticsV2}
      accessibilityLabel={accessibilityLabel}
      onPress={() => onPressCard(row)}
      onSlideChange={swipe}
      renderGalleryChild={
        row.hasVideoInGallery ? (
          <FloatingElement position="bottomLeft" margin={8}>
            <VideoTag />
          </FloatingElement>
        ) : undefined
      }
      renderFooter={
        <>
          <Footer.Text>{row.cityV2}</Footer.Text>
          <View style={styles.stretch} />
          <Footer.ActionButton aria-label="В избранное" onPress={() => onPressFavorites(row)}>
            <FavoriteIcon size={24} isEnabled={row.isFavorites} inactiveIconColor={styles.heart.color} />
          </Footer.ActionButton>
        </>
      }
      renderExtra={row.isPublished ? undefined : <NotPublished labelContainerHeight={width * PHOTO_RATIO} />}
    />
  );
}

function RecommendationsTitle() {
  const styles = useStyles(createStyles);
  return (
    <Text i18n heading={2} style={styles.title}>
      {"Похожие предложения\nв других регионах"}
    </Text>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  row: { marginBottom: indent.l },
  stretch: { flex: 1 },
  heart: { color: color.BLUE_GRAY },
  title: { margin: indent.l, fontSize: fontSize.l, fontWeight: fontWeight.semibold, color: color.TEXT },
})) satisfies StyleFactory;
