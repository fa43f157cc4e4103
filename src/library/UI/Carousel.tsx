import { type ReactNode, useState } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { type SharedNumber, SlideRow, type SlideRowProps, useSharedNumber, useSlideIndex } from "@/platform/SlideRow";

export interface CarouselProps<T> extends Omit<Partial<SlideRowProps>, "offset" | "isSnapping"> {
  items?: readonly T[];
  renderItem?(cell: { item: T; index: number }): ReactNode;
  /** Of every cell and of the window onto them. */
  itemWidth: number;
  itemHeight: number;
  /** Follows the scrolling. */
  animatedScrollOffset?: SharedNumber;
  /** Draws the cell after the one in the window, too. Off while that one has not loaded what it shows. */
  drawsAhead?: boolean;
  /** Comes to rest at a cell. */
  snapping?: "decelerateFast" | "decelerateNormal";
}

const THROTTLE_MS = 50;
const SPEEDS = { decelerateFast: "fast", decelerateNormal: "normal" } as const;

/** Equal cells side by side. What was drawn stays, so that there is nothing to wait for on the way back. */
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

/** Browsers stop at a cell by its style, phones by the row's. */
const stop: object = { scrollSnapAlign: "start", scrollSnapStop: "always" };
interface SlideOptions {
  itemsLength: number;
  itemWidth: number;
  onSlideChange?(index: number): void;
}

/** Tells of every change of the slide that covers the larger part of a carousel, which is given the offset to move. */
export function useSlide({ itemsLength, itemWidth, onSlideChange }: SlideOptions): {
  scrollOffset: SharedNumber;
  currentImageIndex: SharedNumber;
} {
  const scrollOffset = useSharedNumber();
  const currentImageIndex = useSlideIndex(scrollOffset, { count: itemsLength, size: itemWidth }, onSlideChange);
  return { scrollOffset, currentImageIndex };
}

const createStyles = (() => ({ window: { flexGrow: 0, flexShrink: 0 }, cell: stop })) satisfies StyleFactory;
