import { CardAuto } from "@/library/UI/CardAuto";
import { EditBtn } from "@/library/UI/EditBtn";
import { FloatingElement } from "@/library/UI/FloatingElement";
import { Footer, LabelList, ListingAutoCard } from "@/library/UI/ListingAutoCard";
import { isNewCard } from "@/smartComponents/CarCard";
import type { AdRow } from "../selectors";

interface AdCardProps {
  ad: AdRow;
  onPress(): void;
  /** Opens what can be done with the ad. */
  onEdit(): void;
}

/** One of the user's ads, with its state in the moderation. */
export const AdCard = (props: AdCardProps) => (isNewCard() ? <NewCard {...props} /> : <UsualCard {...props} />);

const UsualCard = ({ ad, onPress, onEdit }: AdCardProps) => (
  <CardAuto
    idCar={String(ad.id)}
    accessibilityLabel={`adList_view_cardAuto_${ad.id}`}
    name={ad.name}
    photoList={ad.photoList}
    // Its label tells whether it is published; the photos of one that isn't are the user's own, too.
    isPublished
    price={ad.price}
    mileage={ad.mileage}
    city={ad.city}
    label={ad.label}
    commentReview={ad.commentReview}
    isResize={false}
    renderSpecialComponent={() => <EditBtn onAction={onEdit} />}
    onAction={onPress}
  />
);

const NewCard = ({ ad, onPress, onEdit }: AdCardProps) => (
  <ListingAutoCard
    accessibilityLabel={`adList_view_cardAuto_${ad.id}`}
    galleryItems={ad.galleryItemsV2}
    name={ad.nameV2}
    price={ad.priceV2}
    characterstics={ad.charactersticsV2}
    onPress={onPress}
    renderGalleryChild={
      <>
        <FloatingElement position="topRight">
          <EditBtn onAction={onEdit} />
        </FloatingElement>
        {ad.labelsV2.length > 0 ? (
          <FloatingElement position="topLeft" margin={8} pointerEvents="none">
            <LabelList items={ad.labelsV2} accessibilityLabel="cardauto_label" />
          </FloatingElement>
        ) : null}
      </>
    }
    renderFooter={ad.city ? <Footer.Text>{ad.city}</Footer.Text> : null}
  />
);
