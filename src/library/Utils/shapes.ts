import { isNullable, isObject } from "./guards";

/**
 * The gate for what comes from outside: answers of servers, stored state, links and pushes. A shape takes any value and
 * gives it back without what has the wrong kind, or undefined when it can't be used at all: null is the same as nothing.
 * Whoever stands behind it checks nothing, and has his types from it:
 *
 *     const Brand = record({ id: number, name: text }, { models: list(Model) });
 *     type Brand = Of<typeof Brand>;
 */
export type Shape<T> = (value: unknown) => T | undefined;
export type Of<S> = S extends (value: unknown) => infer T ? Exclude<T, undefined> : never;

/** No price, year or id is higher: it would stand on the screen as "1e+21". */
const isReal = (value: number): boolean => Math.abs(value) <= Number.MAX_SAFE_INTEGER;

/** They turn what follows around: "fdp.exe" would read "exe.pdf", and a link like one to the product. */
const TURNS = /[\u202a-\u202e\u2066-\u2069]/g;

/** Servers don't always agree with themselves on whether "15" is a number. */
export const text: Shape<string> = (value) => {
  if (typeof value === "number" && isReal(value)) return String(value);
  return typeof value === "string" ? value.replace(TURNS, "") : undefined;
};

export const number: Shape<number> = (value) => {
  const read = typeof value === "string" && value.trim() ? Number(value) : value;
  return typeof read === "number" && isReal(read) ? read : undefined;
};

export const flag: Shape<boolean> = (value) => (typeof value === "boolean" ? value : undefined);

export const id: Shape<number | string> = (value) =>
  (typeof value === "number" && isReal(value)) || (typeof value === "string" && value) ? value : undefined;

/** For what its reader takes apart himself; without null at any depth. */
export function anything(value: unknown): unknown {
  if (typeof value !== "object" || value === null) return value ?? undefined;
  return Array.isArray(value) ? listOfAnything(value) : mapOfAnything(value);
}

/** A record whose fields nobody reads by name. */
export const fields: Shape<Record<string, unknown>> = (value) => (isObject(value) ? mapOfAnything(value) : undefined);

/** Takes another value in place of one that can't be used. */
export const or =
  <T>(shape: Shape<T>, instead: T): ((value: unknown) => T) =>
  (value) =>
    shape(value) ?? instead;

/** The same for one value. */
export const orNull =
  <T>(shape: Shape<T>): Shape<T | null> =>
  (value) =>
    value === null ? null : shape(value);

/** Drops the entries that can't be used. A list that isn't there is no empty one: `listOrEmpty` says where it is. */
export const list =
  <T>(entry: Shape<T>): Shape<T[]> =>
  (value) => {
    if (!Array.isArray(value)) return undefined;
    const read = value.map(entry);
    const isSound = read.every((item, place) => item !== undefined && item === value[place]);
    return isSound ? value : read.filter((item) => item !== undefined);
  };

/** For a list that servers leave out when it has no entries. */
export const listOrEmpty = <T>(entry: Shape<T>): Shape<T[]> => {
  const read = list(entry);
  return (value) => (isNullable(value) ? [] : read(value));
};

/** Entries by their keys, without those that can't be used. */
export const map =
  <T>(entry: Shape<T>): Shape<Record<string, T>> =>
  (value) => {
    if (typeof value !== "object" || value === null) return undefined;
    const given = Object.entries(value);
    const read = given.map(([key, item]): [string, T | undefined] => [key, entry(item)]);
    const isSound = isObject(value) && read.every(([, item], place) => item !== undefined && item === given[place][1]);
    return isSound ? (value as Record<string, T>) : Object.fromEntries(read.filter(isPresent));
  };

const listOfAnything = list(anything);
const mapOfAnything = map(anything);

const isPresent = <T>(entry: [string, T | undefined]): entry is [string, T] => entry[1] !== undefined;

type Shapes = Record<string, (value: unknown) => unknown>;
type Flat<T> = { [Name in keyof T]: T[Name] };
type Fields<Needed extends Shapes, Others extends Shapes> = Flat<
  { [Name in keyof Needed]: Of<Needed[Name]> } & { [Name in keyof Others]?: Of<Others[Name]> }
>;

/**
 * A record is of no use without the fields that it needs; of the others those of a wrong kind are left out. What isn't
 * named passes unseen.
 */
export function record<Needed extends Shapes, Others extends Shapes = Record<never, never>>(
  needed: Needed,
  others?: Others,
): Shape<Fields<Needed, Others>>;
export function record(needed: Shapes, others: Shapes = {}): Shape<unknown> {
  const needs = Object.entries(needed);
  const extras = Object.entries(others);
  return (value) => {
    if (!isObject(value)) return undefined;
    // Most records are sound, and pass as they are: a copy of each would cost a phone time.
    let read = value;
    const replace = (name: string, field: unknown) => {
      if (read === value) read = { ...value };
      if (field === undefined) delete read[name];
      else read[name] = field;
    };
    for (const [name, shape] of needs) {
      const field = shape(value[name]);
      if (field === undefined) return undefined;
      if (field !== value[name]) replace(name, field);
    }
    for (const [name, shape] of extras) {
      const given = value[name];
      if (given === undefined) continue;
      const field = shape(given);
      // What a shape puts in the place of nothing is for needed fields alone.
      if (field !== given) replace(name, given === null ? undefined : field);
    }
    return read;
  };
}
