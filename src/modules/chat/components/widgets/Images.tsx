import { I } from "@/library/I";
import { GalleryHeader } from "@/library/UI/GalleryHeader";
import type { GalleryRequest } from "@/modules/gallery/types";
import { useActions } from "@/store/useActions";
import type { ChatFile } from "../../types";
import { MessageButton } from "./MessageButton";
import { Picture } from "./Picture";
import { Tiles } from "./Tiles";

const renderHeader: GalleryRequest["renderHeader"] = (gallery) => <GalleryHeader {...gallery} />;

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
          <MessageButton activeOpacity={0.9} aria-label={`${I.text("Фото")} ${index + 1}`} onAction={() => open(index)}>
            {picture}
          </MessageButton>
        );
      }}
      onOpenCovered={(_file, index) => open(index)}
    />
  );
}
