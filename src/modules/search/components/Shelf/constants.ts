import { type StyleFactory, Theme } from "@/library/theme";

export const getShelfCardConstants = (({ simple }) => ({
  cardWidth: 148,
  cardHeight: 168,
  cardGap: simple.indent.s,
})) satisfies StyleFactory<Record<string, number>>;

export const getShelfTabConstants = (({ simple }) => ({
  tabHeight: 28,
  tabGap: simple.indent.m,
})) satisfies StyleFactory<Record<string, number>>;

const { cardWidth, cardHeight, cardGap } = Theme.createStyleContants(getShelfCardConstants);
const { tabHeight } = Theme.createStyleContants(getShelfTabConstants);
const { indent } = Theme.theme.simple;

/** With the room above it, and around its cards. */
export const SHELF_HEIGHT = indent.xl + tabHeight + cardHeight + 2 * indent.l;

/** From one card to the next. */
export const CARD_STEP = cardWidth + cardGap;
/** Where the first card of a chosen group comes to stand, from the left edge. */
export const CARD_INSET = 50;
