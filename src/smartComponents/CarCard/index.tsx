import { useWindowDimensions, View } from "react-native";
import { useAccess } from "@/library/AccessLayer";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { CardAuto } from "@/library/UI/CardAuto";
import { Favorite } from "@/library/UI/Favorite";
import { FloatingElement } from "@/library/UI/FloatingElement";
import { FavoriteIcon, Footer, ListingAutoCard, NotPublished, VideoTag } from "@/library/UI/ListingAutoCard";
import { Placeholder } from "@/library/UI/Placeholder";
import { Skeleton } from "@/library/UI/Skeleton";
import { Config } from "@/services/Config";
import type { AutoListItem } from "@/store/selectors/cars/autoList";

/** An experiment decides which kind of card the user sees. */
export const isNewCard = (): boolean => Config.config.ABTesting.isShowCardAutoV2;

interface CarCardProps<Card extends AutoListItem> {
  card: Card;
  onPressCard(card: Card): void;
  onPressFavorites(card: Card): void;
  /** The monthly payment was pressed; only the usual card has one. */
  onPressCredit?(card: Card): void;
  /** Another photo came into view. */
  onSlideChange?(): void;
  /** For automated tests. */
  accessibilityLabel: string;
}

/** An offer in a list of offers, with the heart that keeps it. */
export function CarCard<Card extends AutoListItem>(props: CarCardProps<Card>) {
  return isNewCard() ? <NewCard {...props} /> : <UsualCard {...props} />;
}

function UsualCard<Card extends AutoListItem>(props: CarCardProps<Card>) {
  const { card, accessibilityLabel, onPressCard, onPressFavorites, onPressCredit } = props;
  const creditPrice = useAccess() ? card.creditPrice : undefined;
  const { isFavorites, idTime: _order, updated_at: _date, ...shown } = card;
  return (
    <CardAuto
      // It draws a new heart by itself, but neither a new price nor that the car is sold: then a new card takes its place.
      key={JSON.stringify({ ...shown, creditPrice })}
      idCar={card.uuid}
      accessibilityLabel={accessibilityLabel}
      name={card.name}
      photoList={card.photoList}
      price={card.price}
      creditPrice={creditPrice}
      mileage={card.mileage}
      engine={card.engine}
      city={card.city}
      bages={card.bages}
      label={card.label}
      isPublished={card.isPublished}
      isNewBadge={"isNewBadge" in card && Boolean(card.isNewBadge)}
      isResize={false}
      isFavorites={isFavorites}
      renderSpecialComponent={() => <Favorite isFavorites={isFavorites} onAction={() => onPressFavorites(card)} />}
      renderBottomLeftCornerComponent={card.hasVideoInGallery ? () => <VideoTag /> : undefined}
      onAction={() => onPressCard(card)}
      onPressCredit={onPressCredit && (() => onPressCredit(card))}
      onSlideChange={props.onSlideChange}
    />
  );
}

/** A card while its car is on the way. */
const CarCardPlaceholder = () =>
  isNewCard() ? (
    <Skeleton enabled>
      <ListingAutoCard name="AutoCardDummyTitle" price="1 000 000" characterstics={[]} renderFooter={DUMMY_FOOTER} />
    </Skeleton>
  ) : (
    <CardAuto isDummy isResize={false} />
  );

/** A list of cards on the way. The new ones shimmer by themselves. */
export function CardsToCome() {
  const styles = useStyles(createStyles);
  return (
    <Placeholder wave={!isNewCard()} style={styles.toCome}>
      {["1", "2", "3"].map((id) => (
        <CarCardPlaceholder key={id} />
      ))}
    </Placeholder>
  );
}

const DUMMY_CITY = "Город123";
const DUMMY_FOOTER = <Footer.Text>{DUMMY_CITY}</Footer.Text>;

/** The height of a photo by its width. */
const PHOTO_RATIO = 0.66;

function NewCard<Card extends AutoListItem>(props: CarCardProps<Card>) {
  const { card, accessibilityLabel, onPressCard, onPressFavorites } = props;
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  return (
    <ListingAutoCard
      galleryItems={card.galleryItemsV2}
      name={card.nameV2}
      price={card.priceV2}
      pricePrefix={card.pricePrefixV2}
      characterstics={card.charactersticsV2}
      accessibilityLabel={accessibilityLabel}
      onPress={() => onPressCard(card)}
      onSlideChange={props.onSlideChange}
      renderGalleryChild={
        card.hasVideoInGallery ? (
          <FloatingElement position="bottomLeft" margin={8}>
            <VideoTag />
          </FloatingElement>
        ) : undefined
      }
      renderFooter={
        <>
          <Footer.Text>{card.cityV2}</Footer.Text>
          <View style={styles.stretch} />
          <Footer.ActionButton
            aria-label={I.text(card.isFavorites ? "Убрать из избранного" : "Добавить в избранное")}
            onPress={() => onPressFavorites(card)}
          >
            <FavoriteIcon size={24} isEnabled={card.isFavorites} inactiveIconColor={styles.heart.color} />
          </Footer.ActionButton>
        </>
      }
      renderExtra={card.isPublished ? undefined : <NotPublished labelContainerHeight={width * PHOTO_RATIO} />}
    />
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  /** The usual card has a margin of its own. */
  toCome: { paddingVertical: indent.l, gap: isNewCard() ? indent.l : 0 },
  stretch: { flex: 1 },
  heart: { color: color.BLUE_GRAY },
})) satisfies StyleFactory;
