interface Place {
  elementHeight: number;
  elementTop: number;
  viewportHeight: number;
  viewportTop: number;
  /** The part of the element that has to lie inside of each edge. */
  visibilityThreshold?: number;
}

export const checkElementInViewport = ({
  elementHeight,
  elementTop,
  viewportHeight,
  viewportTop,
  visibilityThreshold = 1,
}: Place): boolean =>
  elementTop + elementHeight * (1 - visibilityThreshold) >= viewportTop &&
  elementTop + elementHeight * visibilityThreshold <= viewportTop + viewportHeight;
