import { useWindowDimensions } from "react-native";

// Sizes that the chat's screen and its widgets share.

export const AVATAR_WIDTH = 40;
/** Between the edge of the screen and an avatar. */
export const HORIZONTAL_MARGIN_SCREEN = 16;
/** Between an avatar and its bubble. */
export const AVATAR_RIGHT_MARGIN = 8;
/** Of the text inside a bubble. */
export const HORIZONTAL_PADDING = 12;
/** Between the frame of a bubble and what stands in it. */
export const BUBBLE_PADDING = 4;
/** Between two pictures. */
export const GAP = 4;

/** Those that follow the window. They stay as they are while it is turned for a photo, but a phone may be folded. */
export function useSizes() {
  const { width, height } = useWindowDimensions();
  const side = Math.min(width, height);
  const picture = (side * 26) / 75;
  const tile = { width: picture, height: (picture * 10) / 13 };
  const message = Math.max(side - 128, 2 * picture + 12);
  return {
    /** One of several pictures in a message. */
    tile,
    /** All of them together, which never changes: the list of messages must not jump. */
    block: { width: 2 * tile.width + GAP, height: 2 * tile.height + GAP },
    message,
    /** What fills a bubble from side to side. */
    inner: message - 2 * BUBBLE_PADDING,
  };
}
