import { Theme } from "@/library/theme";

// Sizes that the chat's screen and its widgets share. They stay as they are when the window is turned.
const { width } = Theme.params;

/** The side of a picture in a message. */
export const IMG_WIDTH = (width * 26) / 75;
export const AVATAR_WIDTH = 40;
/** Between the edge of the screen and an avatar. */
export const HORIZONTAL_MARGIN_SCREEN = 16;
/** Between an avatar and its bubble. */
export const AVATAR_RIGHT_MARGIN = 8;
export const MAX_WIDTH_MESSAGE = Math.max(width - 128, 2 * IMG_WIDTH + 12);
/** Of the text inside a bubble. */
export const HORIZONTAL_PADDING = 12;
/** Between the frame of a bubble and what stands in it. */
export const BUBBLE_PADDING = 4;
/** Of what fills a bubble from side to side. */
export const INNER_WIDTH = MAX_WIDTH_MESSAGE - 2 * BUBBLE_PADDING;
