import { Animated, View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { GalleryHeader } from "@/library/UI/GalleryHeader";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { usePhotoSize } from "@/library/UI/usePhotoSize";
import type { GalleryPhoto, GalleryRequest } from "@/modules/gallery/types";

interface CardAutoProps {
  photoList: readonly GalleryPhoto[];
  name: string;
  vin: string;
  date: string;
  carNumber: string;
  scrollOffset: Animated.Value;
  onOpenGallery(request: GalleryRequest): void;
}

/** From here on a pull makes the photo larger. */
const PULL = 64;

/** Which car the report is about. */
export function CardAuto({ photoList, name, vin, date, carNumber, scrollOffset, onOpenGallery }: CardAutoProps) {
  const styles = useStyles(createStyles);
  const size = usePhotoSize();
  const [photo] = photoList;
  const whilePulled = (most: number, rest: number) =>
    scrollOffset.interpolate({
      inputRange: [-PULL - size.height, -PULL],
      outputRange: [most, rest],
      extrapolateRight: "clamp",
    });
  const translateY = whilePulled(-size.height / 2, 0);
  const scale = whilePulled(2, 1);
  return (
    <View>
      <Animated.View style={[size, styles.frame, { transform: [{ translateY }, { scale }] }]}>
        {photo ? (
          <Button
            aria-label="Фото автомобиля"
            activeOpacity={1}
            style={styles.photo}
            onAction={() =>
              onOpenGallery({
                initPosition: 0,
                galleryPhoto: photoList,
                renderHeader: (gallery) => <GalleryHeader {...gallery} />,
              })
            }
          >
            <Image isFast isFade source={photo.source} style={styles.photo} />
          </Button>
        ) : (
          <Image source={images.IMG_DUMMY_CAR} resizeMode="contain" style={styles.outline} />
        )}
      </Animated.View>
      <View style={styles.texts}>
        <Text heading={1} style={styles.name}>
          {name}
        </Text>
        {vin || date ? (
          <View style={styles.row}>
            <Text selectable style={styles.vin}>
              {vin}
            </Text>
            <Text style={styles.note}>{date}</Text>
          </View>
        ) : null}
        {carNumber ? <Text style={styles.plate}>{carNumber}</Text> : null}
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => {
  const note = { color: color.TERTIARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s };
  return {
    frame: { alignItems: "center", justifyContent: "center", backgroundColor: color.IMAGE_DUMMY },
    photo: { width: "100%", height: "100%" },
    outline: { width: 68, height: 52 },
    texts: { alignItems: "flex-start", gap: indent.s, padding: indent.l },
    name: { color: color.TEXT, fontSize: 24, lineHeight: 30, fontWeight: fontWeight.semibold },
    row: { alignSelf: "stretch", flexDirection: "row", gap: indent.s },
    note,
    vin: { ...note, flex: 1 },
    plate: {
      height: 36,
      paddingHorizontal: indent.m,
      borderWidth: 1,
      borderColor: color.TEXT,
      borderRadius: borderRadius.xs,
      color: color.TEXT,
      fontSize: fontSize.m,
      lineHeight: 34,
      fontWeight: fontWeight.semibold,
    },
  };
}) satisfies StyleFactory;
