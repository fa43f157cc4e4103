import { useState } from "react";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Carousel, useSlide } from "@/library/UI/Carousel";
import { Dots } from "@/library/UI/Dots";
import { Image } from "@/library/UI/Image";
import { NotifyView } from "@/library/UI/NotifyView";
import { usePhotoSize } from "@/library/UI/usePhotoSize";
import { View } from "@/library/UI/View";

interface CarPhoto {
  id: number;
  uuid?: string;
  source: { uri?: string };
}

interface CarPhotosProps {
  photos: readonly CarPhoto[];
  /** What the moderators say, by the photo's uuid. */
  remarks: Record<string, { message?: string } | undefined>;
  onOpen(index: number): void;
}

/** The photos of an ad as its buyers will see them. */
export function CarPhotos({ photos, remarks, onOpen }: CarPhotosProps) {
  const styles = useStyles(createStyles);
  const size = usePhotoSize();
  const [current, setCurrent] = useState(0);
  const { scrollOffset } = useSlide({ itemsLength: photos.length, itemWidth: size.width, onSlideChange: setCurrent });
  return (
    <View>
      <Carousel
        items={photos}
        itemWidth={size.width}
        itemHeight={size.height}
        snapping="decelerateFast"
        animatedScrollOffset={scrollOffset}
        renderItem={({ item: { uuid = "", source }, index }) => (
          <Button
            activeOpacity={1}
            aria-label={`${I.text("Фото")} ${index + 1}`}
            focusable={index === current}
            style={styles.photo}
            onAction={() => onOpen(index)}
          >
            <Image isFast isFade source={source} style={styles.picture} />
            <NotifyView comment={remarks[uuid]?.message} style={styles.remark} textStyle={styles.remarkText} />
          </Button>
        )}
      />
      {photos.length > 1 ? <Dots length={photos.length} currentIndex={current} style={styles.dots} /> : null}
    </View>
  );
}

const createStyles = (({ color, macro, simple: { indent } }) => ({
  photo: { flex: 1, backgroundColor: color.IMAGE_DUMMY },
  picture: macro.absoluteFillObject,
  remark: {
    position: "absolute",
    top: indent.l,
    left: indent.l,
    maxWidth: "80%",
    marginTop: 0,
    backgroundColor: "rgba(255, 85, 86, 0.8)",
  },
  remarkText: { color: color.WHITE },
  dots: { position: "absolute", left: 0, right: 0, bottom: indent.s, alignItems: "center", pointerEvents: "none" },
})) satisfies StyleFactory;
