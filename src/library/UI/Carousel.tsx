import { type ReactNode, useState } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { type SharedNumber, SlideRow, type SlideRowProps, useSharedNumber, useSlideIndex } from "@/platform/SlideRow";

interface CarouselProps<T> extends Omit<Partial<SlideRowProps>, "offset" | "isSnapping"> {
  items?: readonly T[];
  renderItem?(cell: { item: T; index: number }): ReactNode;
  /** Size of each cell and of the visible area. */
  itemWidth: number;
  itemHeight: number;
  /** Follows the scrolling. */
  animatedScrollOffset?: SharedNumber;
  /** Also draws the next cell. Set to false while the current one still loads. */
  drawsAhead?: boolean;
  /** Snaps to cells. */
  snapping?: "decelerateFast" | "decelerateNormal";
}

const THROTTLE_MS = 50;
const SPEEDS = { decelerateFast: "fast", decelerateNormal: "normal" } as const;

/** Cells of equal size side by side. Cells once drawn stay mounted, so that scrolling back shows them at once. */
export function Carousel<T extends { id: string | number }>({
  items = [],
  renderItem,
  itemWidth,
  itemHeight,
  animatedScrollOffset,
  drawsAhead = true,
  snapping,
  style,
  ...rest
}: CarouselProps<T>) {
  const styles = useStyles(createStyles);
  const own = useSharedNumber();
  const offset = animatedScrollOffset ?? own;
  const [reached, setReached] = useState(0);
  useSlideIndex(offset, { count: items.length, size: itemWidth }, (index) =>
    setReached((last) => Math.max(last, index)),
  );
  const size = { width: itemWidth, height: itemHeight };
  return (
    <SlideRow
      decelerationRate={snapping && SPEEDS[snapping]}
      scrollEventThrottle={THROTTLE_MS}
      contentInsetAdjustmentBehavior="never"
      showsHorizontalScrollIndicator={false}
      // Else pages around it would take each swipe on Android. A single cell leaves it to them.
      nestedScrollEnabled={items.length > 1}
      {...rest}
      offset={offset}
      isSnapping={snapping !== undefined}
      style={[styles.window, size, style]}
      contentContainerStyle={{ width: itemWidth * items.length }}
    >
      {items.slice(0, reached + 2).map((item, index) => (
        <View key={item.id} style={[size, styles.cell]}>
          {drawsAhead || index <= reached ? renderItem?.({ item, index }) : null}
        </View>
      ))}
    </SlideRow>
  );
}

/** Browsers snap by the style of the cell, phones by props of the row. It lies below the focus ring of the row. */
const stop: object = { scrollSnapAlign: "start", scrollSnapStop: "always", zIndex: -1 };
interface SlideOptions {
  itemsLength: number;
  itemWidth: number;
  onSlideChange?(index: number): void;
}

/** Reports every change of the slide that fills most of a carousel. Pass `scrollOffset` to that carousel. */
export function useSlide({ itemsLength, itemWidth, onSlideChange }: SlideOptions): {
  scrollOffset: SharedNumber;
  currentImageIndex: SharedNumber;
} {
  const scrollOffset = useSharedNumber();
  const currentImageIndex = useSlideIndex(scrollOffset, { count: itemsLength, size: itemWidth }, onSlideChange);
  return { scrollOffset, currentImageIndex };
}

const createStyles = (() => ({ window: { flexGrow: 0, flexShrink: 0 }, cell: stop })) satisfies StyleFactory;
