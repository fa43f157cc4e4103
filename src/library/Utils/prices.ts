import { formatNumber } from "./numbers";

/** A price that was worked out for the user, without its currency; "от" and the like stand before it. */
export const createPriceString = (price?: { value: number; prefix?: string } | null): string | undefined =>
  price ? [price.prefix, formatNumber(price.value)].filter(Boolean).join(" ") : undefined;
