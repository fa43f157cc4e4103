import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Carousel, useSlide } from "@/library/UI/Carousel";
import { Dots } from "@/library/UI/Dots";
import { Image } from "@/library/UI/Image";
import { PlayButtonIcon } from "@/library/UI/PlayButtonIcon";
import { Tag } from "@/library/UI/Tag";
import { usePhotoSize } from "@/library/UI/usePhotoSize";
import { Analytics } from "@/services/Analytics";
import { type AutoCardMediaItem, AutoCardMediaType } from "@/store/selectors/cars/gallery";
import { slAutoCardGalleryLabel } from "../selectors/labels";

interface GalleryProps {
  gallery: readonly AutoCardMediaItem[];
  onOpenPhoto(index: number): void;
  onOpenVideo(videoId?: string): void;
  /** Over the photos. */
  children?: ReactNode;
}

const { Image: PHOTO, YouTubeVideo: VIDEO } = AutoCardMediaType;
const WITHOUT_PHOTOS = [{ id: "dummy", type: "dummy" }] as const;

/** The photos and videos of the car, to swipe through. */
export function Gallery({ gallery, onOpenPhoto, onOpenVideo, children }: GalleryProps) {
  const styles = useStyles(createStyles);
  const { width, height } = usePhotoSize();
  const label = useSelector(slAutoCardGalleryLabel);
  const [current, setCurrent] = useState(0);
  // The first photo has the line for itself.
  const [isFirstLoaded, setFirstLoaded] = useState(false);
  const { scrollOffset } = useSlide({ itemsLength: gallery.length, itemWidth: width, onSlideChange: setCurrent });
  useVideoReports(gallery[current]);
  return (
    <View>
      <View>
        <Carousel<AutoCardMediaItem | (typeof WITHOUT_PHOTOS)[number]>
          items={gallery.length > 0 ? gallery : WITHOUT_PHOTOS}
          itemWidth={width}
          itemHeight={height}
          snapping="decelerateFast"
          animatedScrollOffset={scrollOffset}
          drawsAhead={isFirstLoaded || gallery[0]?.type !== PHOTO}
          renderItem={({ item, index }) => (
            <>
              {item.type === "dummy" ? (
                <View style={styles.page}>
                  <Image source={images.IMG_DUMMY_CAR} resizeMode="contain" style={styles.outline} />
                </View>
              ) : (
                <Button
                  aria-label={`${item.type === VIDEO ? "Видео" : "Фото"} ${index + 1} из ${gallery.length}`}
                  accessibilityLabel={al("infocar", "autoCard", "gallery", "item", index)}
                  activeOpacity={1}
                  focusable={index === current}
                  style={styles.page}
                  onAction={() => (item.type === VIDEO ? onOpenVideo(item.videoId) : onOpenPhoto(index))}
                >
                  <Image
                    isFast
                    isFade
                    source={item.source}
                    style={styles.photo}
                    onLoadEnd={() => setFirstLoaded(true)}
                    onError={() => setFirstLoaded(true)}
                  />
                  {item.type === VIDEO ? <PlayButtonIcon /> : null}
                </Button>
              )}
              {label && index === 0 ? <Tag {...label} containerStyle={styles.label} /> : null}
            </>
          )}
        />
        {children}
      </View>
      {gallery.length > 0 ? (
        <Dots
          length={gallery.length}
          currentIndex={current}
          style={styles.dots}
          dotStyle={styles.dot}
          dotAnimationDuration={200}
        />
      ) : null}
    </View>
  );
}

/** Tells of each video when it comes into view for the first time. */
function useVideoReports({ id, type }: Partial<AutoCardMediaItem> = {}) {
  const seen = useRef(new Set<string>());
  const report = useEffectEvent((video: string) => {
    if (seen.current.has(video)) return;
    seen.current.add(video);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.BLOCK_VIEW, { type: "video" });
  });
  useEffect(() => {
    if (id && type === VIDEO) report(id);
  }, [id, type]);
}

const createStyles = (({ color, macro, simple: { borderRadius, indent } }) => ({
  page: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.IMAGE_DUMMY,
    // The row would clip a focus ring around it, and the photo cover one inside.
    outlineOffset: -3,
  },
  photo: { ...macro.absoluteFillObject, zIndex: -1 },
  outline: { width: 68, height: 52 },
  label: { position: "absolute", left: indent.s, bottom: indent.s, borderRadius: borderRadius.s },
  dots: { alignItems: "center", marginVertical: indent.s },
  dot: { backgroundColor: color.BUTTON_COLOR_PRIMARY },
})) satisfies StyleFactory;
