import { I } from "../I";

export const NO_BREAK_SPACE = "\u00a0";

const DIGITS = ["Один", "Два", "Три", "Четыре", "Пять", "Шесть", "Семь", "Восемь", "Девять"];

/** Walks from the right: a pattern that looks ahead for groups of three takes forever on a very long number. */
function groupDigits(digits: string, separator: string): string {
  const groups: string[] = [];
  for (let end = digits.length; end > 0; end -= 3) groups.unshift(digits.slice(Math.max(0, end - 3), end));
  return groups.join(separator);
}

/** What callers need of a number formatter: the number in a text, and whole numbers written "1,234,567". */
export const numberFormat = {
  /** The first number of a text, its groups parted by any kind of space. null without one. */
  read(text: string): number | null {
    const found = /-?(?:\d{1,3}(?:\s\d{3})+(?!\d)|\d+)(?:[.,]\d+)?/.exec(text);
    return found ? Number(found[0].replace(/\s/g, "").replace(",", ".")) : null;
  },
  whole(value: string | number): string {
    const text = String(value);
    const digits = /^\d+$/.test(text) ? text.replace(/^0+(?=\d)/, "") : String(Math.round(Number(text)));
    return digits.replace(/\d+/, (run) => groupDigits(run, ","));
  },
};

/**
 * Groups every run of digits by three, decimals too, and writes a decimal comma. Anything that is not a number is
 * returned unchanged. With `useFormatter` the groups have commas between them, for the caller to replace.
 */
export function formatNumber<T>(value: T, separator = NO_BREAK_SPACE, useFormatter = false): T | string {
  if ((typeof value !== "number" && typeof value !== "string") || Number.isNaN(Number(value))) return value;
  const text = useFormatter
    ? numberFormat.whole(value)
    : String(value).replace(/\d+/g, (run) => groupDigits(run, separator));
  return text.replace(".", ",");
}

const toNumber = (value: string | number): number =>
  typeof value === "string" ? Number(value.replaceAll(" ", "")) : value;

/** The value as a text, rounded to a multiple of the step and with as many decimals as the step has. */
export function rounding(
  value: string | number | null | undefined,
  step: string | number = 1,
  isGrouped = true,
  separator = " ",
): string {
  if (!value) return "0";
  const unit = toNumber(step);
  const decimals = unit < 1 ? Math.max(0, String(unit).length - 2) : 0;
  const [whole, fraction] = (Math.round(toNumber(value) / unit) * unit).toFixed(decimals).split(".");
  const shown = isGrouped ? formatNumber(whole, separator) : whole;
  return fraction ? `${shown}.${fraction}` : shown;
}

export function round(value: number, step = 0.01): number {
  const perUnit = 1 / step;
  return Math.round(value * perUnit) / perUnit;
}

/** The numbers 1 to 9 as a word, anything else as its text. */
export const numberToString = (value: unknown): string => {
  const word = typeof value === "number" ? DIGITS[value - 1] : undefined;
  return word ? I.text(word) : String(value);
};

export const minMax = ({ value, min, max }: { value: number; min: number; max: number }): number =>
  Math.min(Math.max(min, value), max);

/** From 0 up to, but not including, the limit. */
export const getRandomInt = (limit: number): number => Math.floor(Math.random() * Math.floor(limit));

/** The Russian form of a noun behind a count. Fractions take the form of two: "1,5 года". */
export function getPluralWord(count: unknown, one = "", few = "", many = ""): string {
  const size = Math.abs(typeof count === "object" && count !== null ? Number.NaN : Number(count));
  if (Number.isNaN(size)) return "";
  if (size % 1 > 0) return few;
  const last = size % 10;
  const isTeen = Math.floor((size % 100) / 10) === 1;
  if (last === 1 && !isTeen) return one;
  return last >= 2 && last <= 4 && !isTeen ? few : many;
}

/** A price that was calculated for the user, without its currency, behind a prefix like "от". */
export const createPriceString = (price?: { value: number; prefix?: string } | null): string | undefined =>
  price ? [price.prefix, formatNumber(price.value)].filter(Boolean).join(" ") : undefined;
