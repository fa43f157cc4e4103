import { useEffect, useEffectEvent, useRef, useState } from "react";
import { ActivityIndicator, ScrollView, useWindowDimensions, View } from "react-native";
import { BindComponent, Section } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Header } from "@/library/UI/Header";
import { Image } from "@/library/UI/Image";
import { PlayButtonIcon } from "@/library/UI/PlayButtonIcon";
import { Told } from "@/library/UI/Told";
import { minMax } from "@/library/Utils/numbers";
import { keyProps, listenForKeys } from "@/platform/accessibility";
import { dragByMouse } from "@/platform/mouse";
import { type BoundGroup, bind } from "@/store/bind";
import { galleryActions } from "./actions";
import { GalleryMediaType, type GalleryPhoto, type GalleryRequest } from "./types";
import { Zoom } from "./Zoom";

type GalleryProps = Partial<GalleryRequest> & BoundGroup<typeof galleryActions>;

const PLAY_SIZE = 48;
const NONE: readonly GalleryPhoto[] = [];

/** Photos and previews of videos, each as large as the screen. */
function Gallery({ galleryPhoto = NONE, initPosition = 0, renderHeader, renderFooter, onClose }: GalleryProps) {
  const styles = useStyles(createStyles);
  const { width, height } = useWindowDimensions();
  const pages = useRef<ScrollView>(null);
  const last = Math.max(0, galleryPhoto.length - 1);
  const [position, setPosition] = useState(minMax({ value: initPosition, min: 0, max: last }));
  // Each new one would move the pages at once, in the middle of a swipe.
  const [start] = useState({ x: position * width, y: 0 });
  const [isZoomed, setZoomed] = useState(false);
  const close = () => void onClose();

  // At first, and when the phone is turned, the pages begin at the one that is looked at.
  const stay = useEffectEvent(() => pages.current?.scrollTo({ x: position * width, animated: false }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page is as wide as the window
  useEffect(() => {
    stay();
    // Android scrolls before it makes the pages wider, and then not further than the narrow ones went.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => stay());
    });
    return () => cancelAnimationFrame(frame);
  }, [width]);

  useEffect(() => (isZoomed ? undefined : dragByMouse(pages.current?.getScrollableNode())), [isZoomed]);
  const screen = useRef<View>(null);
  useEffect(() => listenForKeys(screen.current, () => false), []);
  const turn = (key: string) => {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[key];
    if (!step) return false;
    pages.current?.scrollTo({ x: minMax({ value: position + step, min: 0, max: last }) * width });
    return true;
  };

  const nameOf = (index: number) =>
    `${galleryPhoto[index]?.type === GalleryMediaType.Video ? "Видео" : "Фото"} ${index + 1} из ${galleryPhoto.length}`;

  return (
    <View ref={screen} {...keyProps(turn)} style={styles.screen}>
      <Told onlyChanges text={nameOf(position)} />
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        scrollEnabled={!isZoomed}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={start}
        contentContainerStyle={styles.pages}
        onScroll={({ nativeEvent }) => {
          const page = Math.round(nativeEvent.contentOffset.x / width);
          // Turning the phone scrolls the pages before they have their new width, which Android tells less exactly.
          const isTurned = Math.abs(nativeEvent.layoutMeasurement.width - width) > 1;
          if (!isTurned) setPosition(minMax({ value: page, min: 0, max: last }));
        }}
      >
        {galleryPhoto.map((photo, index) => (
          <View key={`key${photo.id}`} style={{ width, height }}>
            {Math.abs(index - position) < 2 ? (
              <Zoom
                width={width}
                height={height}
                isFixed={photo.enableScale === false && photo.enableTransform === false}
                onZoom={setZoomed}
              >
                <Page photo={photo} name={nameOf(index)} isZoomed={isZoomed && index === position} />
              </Zoom>
            ) : null}
          </View>
        ))}
      </ScrollView>
      <View style={styles.top}>
        {renderHeader ? (
          renderHeader({ galleryPosition: position, galleryPhotoLength: galleryPhoto.length, onClose: close })
        ) : (
          <Header
            noBorder
            style={styles.veil}
            leftItem={{ icon: images.IC_ARROW_LEFT, iconColor: "WHITE", onAction: close }}
          />
        )}
      </View>
      {renderFooter ? (
        <View style={[styles.bottom, { width: Math.min(width, height) }]}>
          {renderFooter({ onClose: close, mainScreen: false, isHorizontal: width > height })}
        </View>
      ) : null}
    </View>
  );
}

interface PageProps {
  photo: GalleryPhoto;
  name: string;
  isZoomed: boolean;
}

function Page({ photo: { source, preview, type, onPress }, name, isZoomed }: PageProps) {
  const styles = useStyles(createStyles);
  const [hasFailed, setFailed] = useState(!source?.uri);
  return (
    <View style={styles.page}>
      <Section isOnBlack hasFailed={hasFailed} onRetry={() => setFailed(!source?.uri)}>
        <ActivityIndicator aria-hidden size="large" color="white" style={styles.layer} />
        {preview ? <Image isFast source={preview} resizeMode="contain" style={styles.layer} /> : null}
        <Image
          isFast
          aria-label={name}
          source={source}
          resizeMode="contain"
          style={styles.layer}
          onError={() => setFailed(true)}
        />
        {isZoomed ? <Image isFast source={source} resizeMode="contain" style={styles.detail} /> : null}
      </Section>
      {type === GalleryMediaType.Video ? (
        <Button aria-label="Смотреть видео" onAction={onPress}>
          <PlayButtonIcon size={PLAY_SIZE} />
        </Button>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, macro }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_GALLERY },
  pages: { height: "100%" },
  page: { flex: 1, alignItems: "center", justifyContent: "center" },
  layer: { ...macro.absoluteFillObject, width: "100%", height: "100%" },
  // It covers the layer. Phones keep no more of a picture than fits its view: of the layer's, too little to zoom into.
  detail: {
    position: "absolute",
    left: "-100%",
    top: "-100%",
    width: "300%",
    height: "300%",
    transform: [{ scale: 1 / 3 }],
  },
  top: { position: "absolute", top: 0, left: 0, right: 0 },
  veil: { backgroundColor: "rgba(0,0,0,0.2)" },
  bottom: { position: "absolute", bottom: 0, alignSelf: "center" },
})) satisfies StyleFactory;

export const GalleryScreen = bind(() => ({}), galleryActions, "gallery")(BindComponent(Gallery));

declare module "@/feature/screens" {
  interface Screens {
    gallery: typeof GalleryScreen;
  }
}
