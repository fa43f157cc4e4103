import { type StyleFactory, Theme } from "@/library/theme";

export const getShelfCardConstants = (({ simple }) => ({
  cardWidth: 148,
  cardHeight: 168,
  cardGap: simple.indent.s,
})) satisfies StyleFactory<Record<string, number>>;

export const getShelfTabConstants = (({ simple }) => ({ tabGap: simple.indent.m })) satisfies StyleFactory<
  Record<string, number>
>;

const { cardWidth, cardGap } = Theme.createStyleContants(getShelfCardConstants);

/** From one card to the next. */
export const CARD_STEP = cardWidth + cardGap;
/** Where the first card of a chosen group comes to stand, from the left edge. */
export const CARD_INSET = 50;
