import { setOwn } from "./objects";

type Missing = null | undefined;

/** Fills the initial record with the items by one of their fields. An empty list gives a new empty record. */
export function arrayToMap<T extends object>(
  list: readonly T[] | Missing,
  key: keyof T,
  initial: Record<string, T> = {},
): Record<string, T> {
  if (!list?.length) return {};
  for (const item of list) setOwn(initial, String(item[key]), item);
  return initial;
}

/** Items by what they have in common, each group in the order of the list. */
export function groupBy<T, Key>(list: readonly T[], keyOf: (item: T) => Key): Map<Key, T[]> {
  const groups = new Map<Key, T[]>();
  for (const item of list) {
    const group = groups.get(keyOf(item));
    if (group) group.push(item);
    else groups.set(keyOf(item), [item]);
  }
  return groups;
}

export const arrayInsert = <T>(list: readonly T[], index: number, ...items: T[]): T[] => [
  ...list.slice(0, index),
  ...items,
  ...list.slice(index),
];

export const unique = <T>(list: Iterable<T>): T[] => [...new Set(list)];

/** An empty list for a falsy value; a list as it is; anything else as a list of one. */
export function getArray<T>(value: T | T[] | Missing): T[] {
  if (!value) return [];
  return Array.isArray(value) ? value : [value];
}

/** Shuffles in place. */
export function shuffle<T>(list: T[] | Missing): T[] {
  if (!Array.isArray(list) || list.length === 0) return [];
  for (let last = list.length - 1; last > 0; last -= 1) {
    const other = Math.floor(Math.random() * (last + 1));
    [list[last], list[other]] = [list[other], list[last]];
  }
  return list;
}

export const listScreen = <T>(list: readonly unknown[], screen: T): Record<string, { screen: T }> =>
  Object.fromEntries(list.map((_item, index) => [index, { screen }]));

/** Whether a car is at most so many years old. A car without a year isn't. */
export function checkCarYearFit(fields: readonly { id: string; value?: unknown }[], maxAge: number): boolean {
  const year = Number.parseInt(String(fields.find(({ id }) => id === "year")?.value), 10);
  return Boolean(year) && new Date().getFullYear() - year <= maxAge;
}

/** A list that drops its oldest items above a given length. */
export class Buffer<T = unknown> {
  private buffer: T[] = [];
  private readonly length: number;

  constructor({ length }: { length?: number } = {}) {
    this.length = length || -1;
  }

  add(item: T): void {
    if (this.length > 0 && this.buffer.length >= this.length) this.buffer.shift();
    this.buffer.push(item);
  }

  clear(): void {
    this.buffer = [];
  }

  /** A copy, oldest first. */
  get items(): T[] {
    return [...this.buffer];
  }
}
