import { isObject as isRecord } from "./guards";

/** An object literal or one from JSON; not a date, a file or another instance of a class. */
function isPlainRecord(value: unknown): value is Record<string, unknown> {
  if (typeof value !== "object" || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

/** Plain assignment of a key named `__proto__` would change what the record inherits. */
export function setOwn(record: object, key: string, value: unknown): void {
  Object.defineProperty(record, key, { value, writable: true, enumerable: true, configurable: true });
}

const toSnake = (key: string): string =>
  key.replace(/[\s.-]+|([a-z\d])(?=[A-Z])|([A-Z])(?=[A-Z][a-z])/g, "$1$2_").toLowerCase();

/** An underscore in front of a key is a part of its name. */
const toCamel = (key: string): string =>
  toSnake(key).replace(/(?!^)_+([a-z\d])/g, (_word, letter: string) => letter.toUpperCase());

function convert(value: unknown, rename: (key: string) => string): unknown {
  if (Array.isArray(value)) return value.map((item) => convert(item, rename));
  if (!isPlainRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [rename(key), convert(item, rename)]));
}

/** A copy with the keys of every depth in snake_case. A falsy value gives an empty record. */
export function toSnakecaseKeysData(data: readonly unknown[]): unknown[];
export function toSnakecaseKeysData(data: object | null | undefined): Record<string, unknown>;
export function toSnakecaseKeysData(data: unknown): unknown;
export function toSnakecaseKeysData(data: unknown): unknown {
  return convert(data || {}, toSnake);
}

/** A copy with the keys of every depth in camelCase. A falsy value gives an empty record. */
export function toCamelcaseKeysData(data: readonly unknown[]): unknown[];
export function toCamelcaseKeysData(data: object | null | undefined): Record<string, unknown>;
export function toCamelcaseKeysData(data: unknown): unknown;
export function toCamelcaseKeysData(data: unknown): unknown {
  return convert(data || {}, toCamel);
}

const getOwn = (record: Record<string, unknown>, key: string): unknown =>
  Object.hasOwn(record, key) ? record[key] : undefined;

type Missing = null | undefined;

/** A value by a key from outside, such as "constructor": nothing that all records inherit. */
export const ownValue = <T>(record: Record<string, T> | Missing, key: string): T | undefined =>
  record && Object.hasOwn(record, key) ? record[key] : undefined;

/** True for an object that is not an array. A falsy value is returned as it is. */
export const isObject = (value: unknown): unknown => value && typeof value === "object" && !Array.isArray(value);

export const objectToArray = <T extends object>(record: Record<string, T> | Missing): (T & { id: string })[] =>
  Object.entries(record ?? {}).map(([id, value]) => ({ ...value, id }));

export const objectLen = (record: object | Missing): number => Object.keys(record ?? {}).length;

export const getFirstKey = (record: object | Missing): string | undefined => Object.keys(record ?? {})[0];

/** Removes null, absent values and empty lists from the record itself. */
export function clearObjectMutable(record: object): void {
  for (const [key, value] of Object.entries(record)) {
    const isEmptyList = Array.isArray(value) && value.length === 0;
    if (value === null || value === undefined || isEmptyList) Reflect.deleteProperty(record, key);
  }
}

/** Merges the sources into the target itself, in depth. Lists are replaced. */
export function mergeObject<T>(target: T, ...sources: unknown[]): T {
  for (const source of sources) {
    if (!isRecord(target) || !isRecord(source)) continue;
    for (const [key, value] of Object.entries(source)) {
      if (isPlainRecord(value)) {
        if (!getOwn(target, key)) setOwn(target, key, {});
        mergeObject(getOwn(target, key), value);
      } else {
        setOwn(target, key, value);
      }
    }
  }
  return target;
}

type MergeLists = (first: unknown[], second: unknown[]) => unknown[];
const joinLists: MergeLists = (first, second) => [...first, ...second];
const uniteLists: MergeLists = (first, second) => [...new Set([...first, ...second])];

function mergeValues(first: unknown, second: unknown, mergeLists: MergeLists): unknown {
  if (Array.isArray(first) && Array.isArray(second)) return mergeLists(first, second);
  return isPlainRecord(first) && isPlainRecord(second) ? deepMerge(first, second, mergeLists) : second;
}

/** A new record of both, merged in depth; the second one wins. Lists are concatenated by default. */
export function deepMerge<A extends object, B extends object>(first: A, second: B, mergeLists = joinLists): A & B {
  const merged = { ...first, ...second };
  for (const [key, value] of Object.entries(second)) {
    if (Object.hasOwn(first, key)) setOwn(merged, key, mergeValues(Reflect.get(first, key), value, mergeLists));
  }
  return merged;
}

export const mergeObject2 = <A extends object, B extends object>(first: A, second: B): A & B =>
  deepMerge(first, second, uniteLists);

/** A new record of all; later ones win. */
export function compose<T extends object>(...records: (T | Missing)[]): Partial<T> {
  const all: Partial<T> = {};
  for (const record of records) {
    for (const [key, value] of Object.entries(record ?? {})) setOwn(all, key, value);
  }
  return all;
}

export const hasField = (value: unknown, key: string): boolean => isRecord(value) && key in value;

export const isEmpty = (value: unknown): boolean =>
  typeof value === "object" && value !== null
    ? Object.keys(value).length === 0
    : value === null || value === undefined || value === "";

export function isEqualObject(first: unknown, second: unknown): boolean {
  if (first === second) return true;
  if (typeof first !== "object" || typeof second !== "object" || !first || !second) return Object.is(first, second);
  if (first instanceof Date && second instanceof Date) return Object.is(first.getTime(), second.getTime());
  if (Object.getPrototypeOf(first) !== Object.getPrototypeOf(second)) return false;
  const keys = Object.keys(first);
  return (
    keys.length === Object.keys(second).length &&
    keys.every((key) => Object.hasOwn(second, key) && isEqualObject(Reflect.get(first, key), Reflect.get(second, key)))
  );
}

export const equalObject = isEqualObject;

/** Each value as its JSON text. */
export const objectToHash = (record: object): Record<string, string> =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, JSON.stringify(value)]));
