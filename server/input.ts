import { Refusal } from "./refusal";

// What an endpoint accepts. A field that is missing, unknown or of another type is refused, so a client that
// drifts from the agreed body notices at its first call.

export type Rule<T> = (value: unknown) => value is T;
interface Optional<T> {
  optional: Rule<T>;
}
type Field = Rule<unknown> | Optional<unknown>;
export type Shape = Record<string, Field>;

type OptionalKeys<S extends Shape> = { [K in keyof S]: S[K] extends Optional<unknown> ? K : never }[keyof S];
type Value<F> = F extends Optional<infer T> ? T : F extends Rule<infer T> ? T : never;
export type Input<S extends Shape> = { [K in Exclude<keyof S, OptionalKeys<S>>]: Value<S[K]> } & {
  [K in OptionalKeys<S>]?: Value<S[K]>;
};

export const text: Rule<string> = (value) => typeof value === "string";
/** What is written only when there is something to say. */
export const filled: Rule<string> = (value): value is string => text(value) && value !== "";
export const yes: Rule<true> = (value) => value === true;
export const number: Rule<number> = (value): value is number => Number.isFinite(value);
export const integer: Rule<number> = (value): value is number => Number.isInteger(value);
export const flag: Rule<boolean> = (value) => typeof value === "boolean";
export const id: Rule<number | string> = (value): value is number | string => number(value) || text(value);
export const record: Rule<Record<string, unknown>> = (value): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);
export const anything: Rule<unknown> = (_value): _value is unknown => true;

export function list<T>(item: Rule<T>): Rule<T[]> {
  return (value): value is T[] => Array.isArray(value) && value.every(item);
}

export function oneOf<T extends string | number | boolean>(...values: T[]): Rule<T> {
  return (value): value is T => values.some((each) => each === value);
}

export function matching(pattern: RegExp): Rule<string> {
  return (value): value is string => text(value) && pattern.test(value);
}

export function shaped<S extends Shape>(shape: S): Rule<Input<S>> {
  return (value): value is Input<S> => findFault(shape, value) === undefined;
}

/** A record that may hold more than the fields listed. */
export function shapedAtLeast<S extends Shape>(shape: S): Rule<Input<S>> {
  return (value): value is Input<S> => record(value) && findFault(shape, pickFields(shape, value)) === undefined;
}

function pickFields(shape: Shape, value: Record<string, unknown>) {
  return Object.fromEntries(Object.entries(value).filter(([key]) => Object.hasOwn(shape, key)));
}

export function optional<T>(rule: Rule<T>): Optional<T> {
  return { optional: rule };
}

const ruleOf = (field: Field) => (typeof field === "function" ? field : field.optional);

function findFault(shape: Shape, value: unknown): string | undefined {
  if (!record(value)) return "the body is no record";
  const unknownKey = Object.keys(value).find((key) => !Object.hasOwn(shape, key));
  if (unknownKey !== undefined) return `unknown field ${unknownKey}`;
  for (const [key, field] of Object.entries(shape)) {
    const given = value[key];
    if (given === undefined) {
      if (typeof field === "function") return `missing field ${key}`;
    } else if (!ruleOf(field)(given)) {
      return `wrong field ${key}`;
    }
  }
  return undefined;
}

/** A field set to null says no more than a missing one. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls);
  if (!record(value)) return value;
  const fields = Object.entries(value).filter(([, content]) => content !== null);
  return Object.fromEntries(fields.map(([key, content]) => [key, withoutNulls(content)]));
}

export function readInput<S extends Shape>(shape: S, body: unknown): Input<S> {
  const value = withoutNulls(body);
  if (record(body) && record(value)) {
    // What may be anything stays as it came.
    for (const key of Object.keys(value))
      if (Object.hasOwn(shape, key) && ruleOf(shape[key]) === anything) value[key] = body[key];
  }
  if (shaped(shape)(value)) return value;
  throw new Refusal(400, "InvalidRequest", findFault(shape, value));
}
