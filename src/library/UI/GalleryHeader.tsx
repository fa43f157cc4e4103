import { images } from "@/library/theme";
import { Header } from "./Header";

interface GalleryHeaderProps {
  galleryPosition: number;
  galleryPhotoLength: number;
  onClose(): void;
}

/** Over pictures that fill the screen: the way back, and which of them is seen. */
export const GalleryHeader = ({ galleryPosition, galleryPhotoLength, onClose }: GalleryHeaderProps) => (
  <Header
    noBorder
    style={VEIL}
    leftItem={{ icon: images.IC_ARROW_LEFT, iconColor: "WHITE", onAction: onClose }}
    rightItem={{ text: `${galleryPosition + 1}/${galleryPhotoLength}`, textStyle: WHITE }}
  />
);

const VEIL = { backgroundColor: "rgba(0,0,0,0.2)" };
const WHITE = { color: "white" };
