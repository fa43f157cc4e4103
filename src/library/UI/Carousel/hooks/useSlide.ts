import { type Moving, useMoving, usePage } from "@/platform/SlideRow";

interface SlideOptions {
  itemsLength: number;
  itemWidth: number;
  onSlideChange?(index: number): void;
}

/** Tells of every change of the slide that covers the larger part of a carousel, which is given the offset to move. */
export function useSlide({ itemsLength, itemWidth, onSlideChange }: SlideOptions): {
  scrollOffset: Moving;
  currentImageIndex: Moving;
} {
  const scrollOffset = useMoving();
  const currentImageIndex = usePage(scrollOffset, { count: itemsLength, size: itemWidth }, onSlideChange);
  return { scrollOffset, currentImageIndex };
}
