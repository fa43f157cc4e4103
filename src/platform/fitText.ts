/** Phones make a text with `adjustsFontSizeToFit` as small as its room. */
export const fitText = (_text: unknown): void => {};
