import { I } from "@/library/I";
import { images } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Header } from "@/library/UI/Header";
import type { GalleryRequest } from "@/modules/gallery/types";
import { useActions } from "@/store/useActions";
import type { ChatFile } from "../../types";
import { Picture } from "./Picture";
import { Tiles } from "./Tiles";

/** Above the gallery: the way back, and which of the photos is shown. */
const renderHeader: GalleryRequest["renderHeader"] = ({ galleryPosition, galleryPhotoLength, onClose }) => (
  <Header
    noBorder
    style={{ backgroundColor: "rgba(0,0,0,0.2)" }}
    leftItem={{ icon: images.IC_ARROW_LEFT, iconColor: "WHITE", onAction: onClose }}
    rightItem={{ text: `${galleryPosition + 1}/${galleryPhotoLength}`, textStyle: { color: "white" } }}
  />
);

export function Images({ files }: { files: readonly ChatFile[] }) {
  const { chat } = useActions();
  const open = (initPosition: number) => {
    const galleryPhoto = files.map(({ id, uri }) => ({ id, source: { uri } }));
    void chat.onOpenGallery({ initPosition, galleryPhoto, renderHeader });
  };
  return (
    <Tiles
      files={files}
      renderTile={({ uri }, index, size, isCovered) => {
        const picture = <Picture uri={uri} style={size} />;
        if (isCovered) return picture;
        return (
          <Button activeOpacity={0.9} aria-label={`${I.text("Фото")} ${index + 1}`} onAction={() => open(index)}>
            {picture}
          </Button>
        );
      }}
      onOpenCovered={(_file, index) => open(index)}
    />
  );
}
