import { memo, type ReactNode, useState } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { useStyles } from "@/library/theme";
import { isEqualObject } from "@/library/Utils/objects";
import { Carousel, useSlide } from "../../../../Carousel";
import { Dots } from "../../../../Dots";
import { Skeleton, useSkeleton } from "../../../../Skeleton";
import { cardStyles } from "../styles";
import { GallerySlide } from "./GallerySlide";
import { type GalleryItem, GalleryItemType } from "./types";

export interface GalleryProps {
  itemWidth: number;
  itemHeight: number;
  items?: readonly GalleryItem[];
  style?: StyleProp<ViewStyle>;
  scrollEnabled?: boolean;
  /** Dots for the slides. */
  showIndicator?: boolean;
  /** Draws something around every slide. */
  itemDecorator?(slide: { index: number; item: GalleryItem; children: ReactNode }): ReactNode;
  /** Over the slides. */
  children?: ReactNode;
  /** For people who hear or type what others see and swipe. */
  "aria-label"?: string;
  onSlideChange?(): void;
}

const NONE: readonly GalleryItem[] = [];
const LOADING: readonly GalleryItem[] = [{ id: "loading", type: GalleryItemType.Loading }];

function Slides(props: GalleryProps) {
  const { itemWidth, itemHeight, items = NONE, itemDecorator, scrollEnabled = true, showIndicator = true } = props;
  const styles = useStyles(cardStyles);
  const [current, setCurrent] = useState(0);
  // The first photos of all cards in sight come before the second ones.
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
    <View style={props.style}>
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
          return itemDecorator ? itemDecorator({ index, item, children }) : children;
        }}
      />
      {items.length > 0 && showIndicator ? (
        <Dots length={items.length} currentIndex={current} style={styles.dots} dotStyle={styles.dot} />
      ) : null}
      {props.children ? <View style={styles.over}>{props.children}</View> : null}
    </View>
  );
}

/** A list gives the place of one car to another as it scrolls: that one's photos begin with the first. */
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
