const MARGINS = 32;

/** The card was drawn for a phone of this width, with a photo of this height. */
const DRAWN = { width: 343, height: 216 };

/** Sizes of the photo on a card of this width. */
export const getCardWidth = (width: number): number => Math.trunc(width - MARGINS);
export const getPhotoHeight = (width: number): number => Math.trunc((width / DRAWN.width) * DRAWN.height);
