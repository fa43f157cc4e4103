import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Gallery } from "@/library/UI/ListingAutoCard";
import { NotifyView } from "@/library/UI/NotifyView";
import { usePhotoSize } from "@/library/UI/usePhotoSize";

interface CarPhotosProps {
  photos: readonly { id: number; uuid?: string; source: { uri?: string } }[];
  /** What the moderators say, by the photo's uuid. */
  remarks: Record<string, { message?: string } | undefined>;
  onOpen(index: number): void;
}

/** The photos of an ad as its buyers will see them. */
export function CarPhotos({ photos, remarks, onOpen }: CarPhotosProps) {
  const styles = useStyles(createStyles);
  const { width, height } = usePhotoSize();
  return (
    <Gallery
      itemWidth={width}
      itemHeight={height}
      items={photos.map(({ id, source }) => ({ id, source, type: "image", isFade: true }))}
      showIndicator={photos.length > 1}
      itemDecorator={({ index, isCurrent, children }) => (
        <Button
          activeOpacity={1}
          aria-label={`${I.text("Фото")} ${index + 1}`}
          focusable={isCurrent}
          style={styles.photo}
          onAction={() => onOpen(index)}
        >
          {children}
          <NotifyView
            comment={remarks[photos[index].uuid ?? ""]?.message}
            style={styles.remark}
            textStyle={styles.remarkText}
          />
        </Button>
      )}
    />
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  photo: { flex: 1 },
  remark: {
    position: "absolute",
    top: indent.l,
    left: indent.l,
    maxWidth: "80%",
    marginTop: 0,
    backgroundColor: "rgba(255, 85, 86, 0.8)",
  },
  remarkText: { color: color.WHITE },
})) satisfies StyleFactory;
