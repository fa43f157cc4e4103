/*
 * Shows the car's photos and videos and passes presses on them to the infocar actions. The row is
 * drawn for an unpublished car too, with a notice over the gallery unless the ad is the user's
 * own. The notice ignores touches, so they reach the photos below.
 */
import { useSelector } from "react-redux";
import { PlaceApp } from "@/library/constants/places";
import { NotPublished } from "@/library/UI/CardAuto";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import { slIsOwnAd } from "../../shown";
import { Gallery } from "../Gallery";
import { footerOf, renderHeader } from "../galleryFrame";

/** The photos can still be looked at. */
const SEEN_THROUGH = { pointerEvents: "none" } as const;

export function GalleryRow() {
  const { infocar } = useActions();
  const { uuid, photoList, isPublished } = useSelector(slAutoInfo);
  const isOwnAd = useSelector(slIsOwnAd);
  // The footer is made for this uuid, while the header is the same for all cars.
  return (
    <Gallery
      gallery={photoList}
      onOpenPhoto={(initPosition) =>
        void infocar.onOpenGallery({ initPosition, renderHeader, renderFooter: footerOf(uuid) })
      }
      onOpenVideo={(videoId) => void infocar.onOpenVideo({ videoId, place: PlaceApp.autoCardGallery })}
    >
      <NotPublished isShow={!isPublished && !isOwnAd} style={SEEN_THROUGH} />
    </Gallery>
  );
}
