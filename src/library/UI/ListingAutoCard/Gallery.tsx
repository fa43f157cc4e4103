import { memo, type ReactNode, useState } from "react";
import { View as PlainView, type StyleProp, type ViewProps, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { isEqualObject } from "@/library/Utils/objects";
import { overRow } from "@/platform/SlideRow";
import { Carousel, useSlide } from "../Carousel";
import { Dots } from "../Dots";
import { Image, type ImageProps } from "../Image";
import { Skeleton, useSkeleton } from "../Skeleton";
import { View } from "../View";

export const GalleryItemType = { Image: "image", Empty: "empty", Loading: "loading" } as const;

interface Slide {
  /** Unique among the slides of a gallery. */
  id: string | number;
}

interface ImageSlide extends Slide, Omit<ImageProps, "ref" | "style" | "isFast"> {
  type: typeof GalleryItemType.Image;
}

interface EmptySlide extends Slide, Omit<ViewProps, "id" | "style" | "children"> {
  type: typeof GalleryItemType.Empty;
  renderChildren(): ReactNode;
  style?: StyleProp<ViewStyle>;
}

interface LoadingSlide extends Slide {
  type: typeof GalleryItemType.Loading;
}

export type GalleryItem = ImageSlide | EmptySlide | LoadingSlide;

export interface GalleryProps {
  itemWidth: number;
  itemHeight: number;
  items?: readonly GalleryItem[];
  style?: StyleProp<ViewStyle>;
  scrollEnabled?: boolean;
  /** Shows dots for the slides. */
  showIndicator?: boolean;
  /** Wraps every slide. */
  itemDecorator?(slide: { index: number; isCurrent: boolean; children: ReactNode }): ReactNode;
  /** Over the slides. */
  children?: ReactNode;
  /** For screen readers and the keyboard. */
  "aria-label"?: string;
  onSlideChange?(): void;
}

const NONE: readonly GalleryItem[] = [];
const LOADING: readonly GalleryItem[] = [{ id: "loading", type: GalleryItemType.Loading }];

function Slides(props: GalleryProps) {
  const { itemWidth, itemHeight, items = NONE, itemDecorator, scrollEnabled = true, showIndicator = true } = props;
  const styles = useStyles(createStyles);
  const [current, setCurrent] = useState(0);
  // Loads the first photos of all visible cards before the second ones.
  const [isSettled, setSettled] = useState(items.at(0)?.type !== GalleryItemType.Image);
  const { scrollOffset } = useSlide({
    itemsLength: items.length,
    itemWidth,
    onSlideChange(index) {
      props.onSlideChange?.();
      setCurrent(index);
    },
  });
  return (
    <PlainView style={props.style}>
      <Carousel
        items={items.length > 0 ? items : LOADING}
        itemWidth={itemWidth}
        itemHeight={itemHeight}
        style={styles.slides}
        snapping="decelerateFast"
        animatedScrollOffset={scrollOffset}
        drawsAhead={isSettled}
        scrollEnabled={scrollEnabled}
        focusable={scrollEnabled && items.length > 1}
        role="group"
        aria-label={props["aria-label"]}
        renderItem={({ item, index }) => {
          const children = <GallerySlide item={item} onLoadEnd={() => setSettled(true)} />;
          return itemDecorator ? itemDecorator({ index, isCurrent: index === current, children }) : children;
        }}
      />
      {items.length > 0 && showIndicator ? (
        <Dots length={items.length} currentIndex={current} style={[styles.dots, overRow]} dotStyle={styles.dot} />
      ) : null}
      {props.children ? <PlainView style={[styles.over, overRow]}>{props.children}</PlainView> : null}
    </PlainView>
  );
}

/** Lists recycle cards while scrolling: another car has to start with its first photo. */
function keyOf(items: readonly GalleryItem[] = NONE): string {
  const first = items.at(0);
  return JSON.stringify(first && [first.id, "source" in first && first.source]);
}

/** Photos to swipe through. */
export const Gallery = memo(
  (props: GalleryProps) => {
    const { enabled } = useSkeleton();
    const { itemWidth, itemHeight, items } = props;
    if (enabled) return <Skeleton.View width={itemWidth} height={itemHeight} borderRadius={0} />;
    return <Slides key={keyOf(items)} {...props} />;
  },
  ({ items, ...before }, { items: nextItems, ...now }) =>
    isEqualObject(items, nextItems) &&
    Object.keys({ ...before, ...now }).every((name) => Object.is(Reflect.get(before, name), Reflect.get(now, name))),
);

/** One slide, which fills its cell. Types that this version doesn't know stay empty. */
function GallerySlide({ item, onLoadEnd }: { item: GalleryItem; onLoadEnd(): void }) {
  const styles = useStyles(createStyles);
  if (item.type === GalleryItemType.Image) {
    const { id: _id, type: _type, ...picture } = item;
    const handleLoadEnd = () => {
      picture.onLoadEnd?.();
      onLoadEnd();
    };
    return <Image {...picture} isFast style={styles.fill} onLoadEnd={handleLoadEnd} />;
  }
  if (item.type === GalleryItemType.Empty) {
    const { id: _id, type: _type, renderChildren, style, ...box } = item;
    return (
      <PlainView {...box} style={[styles.fill, style]}>
        {renderChildren()}
      </PlainView>
    );
  }
  return item.type === GalleryItemType.Loading ? <View wave horizontal style={styles.loading} /> : null;
}

const createStyles = (({ color, simple, macro }) => {
  const { border, indent } = simple;
  return {
    slides: { backgroundColor: color.IMAGE_DUMMY },
    fill: { width: "100%", height: "100%" },
    loading: { width: "100%", height: "100%", backgroundColor: color.GRAY_LIGHT },
    over: { ...macro.absoluteFillObject, pointerEvents: "box-none" },
    dots: { position: "absolute", left: 0, right: 0, bottom: indent.l, alignItems: "center", pointerEvents: "none" },
    dot: { backgroundColor: color.WHITE, borderWidth: border.normal, borderColor: color.GRAY_SEMILIGHT },
  };
}) satisfies StyleFactory;
