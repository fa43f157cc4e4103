import { images } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import type { GalleryRequest } from "@/modules/gallery/types";
import { Footer } from "./Footer";

/** What the card's photos have above and below them when they fill the screen. */
export const renderHeader: GalleryRequest["renderHeader"] = ({ galleryPosition, galleryPhotoLength, onClose }) => (
  <Header
    noBorder
    style={VEIL}
    leftItem={{ icon: images.IC_ARROW_LEFT, iconColor: "WHITE", onAction: onClose }}
    rightItem={{ text: `${galleryPosition + 1}/${galleryPhotoLength}`, textStyle: WHITE }}
  />
);

export const renderFooter: GalleryRequest["renderFooter"] = (gallery) => <Footer {...gallery} />;

const VEIL = { backgroundColor: "rgba(0,0,0,0.2)" };
const WHITE = { color: "white" };
