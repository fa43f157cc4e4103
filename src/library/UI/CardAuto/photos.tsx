import { useEffect, useState } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Carousel, useSlide } from "../Carousel";
import { colors } from "../colors";
import { Image } from "../Image";
import { DOWNWARDS, LinearGradient } from "../LinearGradient";
import { Separator } from "../Separator";
import { Text } from "../Text";
import { type KitViewProps, View } from "../View";
import type { CardAutoPhoto, CardPress } from "./CardAuto";

interface PhotoStripProps {
  photoList: readonly CardAutoPhoto[];
  indexImg: number;
  widthCard: number;
  heightPhotoCard: number;
  isDummy?: boolean;
  /** The first photo has loaded, so the others may load, too. */
  isOpen: boolean;
  name?: string;
  btnProps: CardPress;
  setIsLoadFirstPhoto(): void;
  onPage(index: number): void;
}

/** The photos side by side. */
export function PhotoStrip(props: PhotoStripProps) {
  const { photoList, indexImg, widthCard, heightPhotoCard, isDummy, isOpen, name, btnProps } = props;
  const size = { widthCard, heightPhotoCard };
  const photos = isOpen ? photoList : photoList.slice(0, 1);
  const { scrollOffset } = useSlide({ itemsLength: photos.length, itemWidth: widthCard, onSlideChange: props.onPage });

  if (isDummy) return <Image isDummy style={{ width: widthCard, height: heightPhotoCard }} />;
  if (photoList.length === 0) return <Photo {...btnProps} {...size} aria-label={name} />;
  return (
    <Carousel
      items={photos}
      itemWidth={widthCard}
      itemHeight={heightPhotoCard}
      snapping="decelerateFast"
      animatedScrollOffset={scrollOffset}
      renderItem={({ item, index }) => (
        <Photo
          {...btnProps}
          {...size}
          item={item}
          focusable={index === indexImg}
          aria-label={photoList.length > 1 ? `${name ?? ""}, фото ${index + 1} из ${photoList.length}` : name}
          setIsLoadFirstPhoto={index === 0 ? props.setIsLoadFirstPhoto : undefined}
        />
      )}
    />
  );
}

interface PhotoProps extends CardPress {
  item?: Partial<CardAutoPhoto>;
  widthCard: number;
  heightPhotoCard: number;
  /** Only true for the visible photo. */
  focusable?: boolean;
  "aria-label"?: string;
  /** Called when the photo has loaded or finally failed. */
  setIsLoadFirstPhoto?(): void;
}

const SHADE = ["rgba(0, 0, 0, 0)", "rgba(0, 0, 0, 0.25)"];

/** One photo of the strip. */
function Photo({ item = {}, widthCard, heightPhotoCard, setIsLoadFirstPhoto, ...press }: PhotoProps) {
  const styles = useStyles(createStyles);
  const [isLoaded, setLoaded] = useState(false);
  const handleLoaded = () => {
    setLoaded(true);
    setIsLoadFirstPhoto?.();
  };
  return (
    <Button {...press} style={[styles.photo, { width: widthCard, height: heightPhotoCard }]}>
      <Image
        isFast
        isFade
        source={item.source?.uri}
        style={styles.picture}
        onLoad={handleLoaded}
        onError={handleLoaded}
      />
      {item.isDummy ? (
        <View style={styles.center}>
          <Image source={images.IMG_DUMMY_CAR} resizeMode="contain" style={styles.dummyCar} />
        </View>
      ) : null}
      {isLoaded && !item.source?.isDummy ? (
        <View late isShow style={styles.picture}>
          <LinearGradient colors={SHADE} {...DOWNWARDS} style={styles.fill} />
        </View>
      ) : null}
    </Button>
  );
}

const PATIENCE_MS = 3000;

/** Shows a loading animation if the photo takes long. */
export function PhotoWave({ isShow }: { isShow: boolean }) {
  const styles = useStyles(createStyles);
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isShow || !isLate) return null;
  return <View wave horizontal pointerEvents="none" style={styles.fill} />;
}

/** Covers the photo of a car that is no longer offered. */
export function NotPublished({ isShow, style, ...rest }: KitViewProps) {
  const styles = useStyles(createStyles);
  if (!isShow) return null;
  return (
    <View {...rest} style={[styles.notPublished, style]}>
      <Image source={images.IC_NOT_PUBLISHED} resizeMode="contain" style={styles.notPublishedIcon} />
      <Separator height="s" />
      <Text style={styles.notPublishedText}>
        Объявление снято с публикации. Попробуйте подобрать подходящее авто среди наших предложений.
      </Text>
    </View>
  );
}

const createStyles = (({ color, simple, macro }) => {
  const { fontSize, lineHeight, indent } = simple;
  return {
    fill: macro.absoluteFillObject,
    // The row would clip a focus ring around it, and the picture cover one inside.
    photo: { backgroundColor: color.IMAGE_DUMMY, outlineOffset: -3 },
    picture: { ...macro.absoluteFillObject, zIndex: -1 },
    center: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center" },
    dummyCar: { width: 68, height: 52 },
    notPublished: {
      ...macro.absoluteFillObject,
      alignItems: "center",
      justifyContent: "center",
      paddingHorizontal: indent.l,
      overflow: "hidden",
      backgroundColor: colors("#1A2329").appendAlpha(0.7),
    },
    notPublishedIcon: { width: 48, height: 48 },
    notPublishedText: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.WHITE, textAlign: "center" },
  };
}) satisfies StyleFactory;
