import { decodePayload, encodePayload } from "../payload";

/**
 * What the product's servers answer, written down from their own description by people who hadn't read the app. The app
 * (`src/api/contract.test.ts`) and the stand-in server (`server/contract.test.ts`) are both held to it.
 */
export interface Answer {
  /** The payload with each member that the servers may send, in its kind; lists with two different entries. */
  whole: unknown;
  /**
   * What has to be there, by its path: "cars", "cars[].id". Without it the record around it is of no use: an entry is
   * left out of its list, and the answer itself counts as failed. Everything else may be absent, or null, which says the
   * same.
   */
  needs?: string[];
  /** What says nothing without another member: `{ "reply_at_id": ["reply_at_payload"] }`. */
  leans?: Record<string, string[]>;
  /** The other forms in which a member may come: `{ "user.id": ["7"] }`. */
  forms?: Record<string, unknown[]>;
}

/** Answers by the names of their requests in the app, of remote calls, or of events. */
export type Contract = Record<string, Answer>;

/** A record that the servers send as base64 of its JSON text. */
class Coded {
  constructor(readonly record: object) {}
}
export const coded = (record: object) => new Coded(record);

/** A record whose names are data, such as ids or codes: each entry is like one of these, whatever it is called. */
class Named {
  constructor(readonly entries: Record<string, unknown>) {}
}
export const named = (entries: Record<string, unknown>) => new Named(entries);

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

/** As it goes over the wire. */
export function toWire(value: unknown): unknown {
  if (value instanceof Coded) return encodePayload(toWire(value.record), "");
  if (value instanceof Named) return toWire(value.entries);
  if (Array.isArray(value)) return value.map(toWire);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, toWire(member)]));
}

/** The paths of all members, outer ones first. */
export function pathsOf(value: unknown, path = ""): string[] {
  if (value instanceof Coded) return pathsOf(value.record, path);
  if (Array.isArray(value)) return [...new Set(value.flatMap((entry) => pathsOf(entry, `${path}[]`)))];
  if (!isRecord(value) || value instanceof Named) return [];
  return Object.entries(value).flatMap(([name, member]) => {
    const own = path ? `${path}.${name}` : name;
    return [own, ...pathsOf(member, own)];
  });
}

/**
 * A copy with another value in one place: undefined leaves the member out. Of a list only the first entry with that
 * member changes. The empty path is the value itself.
 */
export function change(value: unknown, path: string, replacement: unknown): unknown {
  if (!path) return replacement;
  if (value instanceof Coded) return new Coded(change(value.record, path, replacement) as object);
  if (Array.isArray(value)) {
    const inner = path.replace(/^\[\]\.?/, "");
    const at = Math.max(
      value.findIndex((entry) => pathsOf(entry).includes(inner)),
      0,
    );
    return value.map((entry, index) => (index === at ? change(entry, inner, replacement) : entry));
  }
  if (!isRecord(value)) return value;
  const [, name, rest] = /^([^.[]+)\.?(.*)$/.exec(path) ?? ["", path, ""];
  if (rest) return { ...value, [name]: change(value[name], rest, replacement) };
  const { [name]: _replaced, ...others } = value;
  return replacement === undefined ? others : { ...value, [name]: replacement };
}

const GONE = Symbol("gone");

/** An answer without the record that a member is missing in, and what needs that record; undefined when all of it does. */
export function dropRecordOf(whole: unknown, missing: string, needs: string[]): unknown {
  function clear(value: unknown, path: string): unknown {
    if (value instanceof Coded) {
      const record = clear(value.record, path);
      return record === GONE ? GONE : new Coded(record as object);
    }
    if (Array.isArray(value)) return value.map((entry) => clear(entry, `${path}[]`)).filter((entry) => entry !== GONE);
    if (!isRecord(value) || value instanceof Named) return value;
    const members = Object.entries(value).map(([name, member]) => {
      const own = path ? `${path}.${name}` : name;
      return { name, member: clear(member, own), isNeeded: needs.includes(own) };
    });
    if (members.some(({ member, isNeeded }) => isNeeded && member === GONE)) return GONE;
    const left = members.filter(({ member }) => member !== GONE);
    return Object.fromEntries(left.map(({ name, member }) => [name, member]));
  }
  const rest = clear(change(whole, missing, GONE), "");
  return rest === GONE ? undefined : rest;
}

const kindOf = (value: unknown) => (Array.isArray(value) ? "list" : value === null ? "null" : typeof value);

/** Where an answer differs from what the servers may send. */
export function findMisfits({ whole, needs = [], forms = {} }: Answer, given: unknown): string[] {
  /** The faults by the first sample that fits, else by the first one. */
  function compareAny(samples: unknown[], value: unknown, path: string): string[] {
    const tries = [...samples, ...(forms[path] ?? [])].map((one) => compare(one, value, path));
    return tries.find((faults) => faults.length === 0) ?? tries[0] ?? [];
  }

  function compare(sample: unknown, value: unknown, path: string): string[] {
    if (sample instanceof Coded) return compare(sample.record, decodePayload(String(value)), path);
    if (kindOf(sample) !== kindOf(value)) return [`${path} is ${JSON.stringify(value)?.slice(0, 80)}`];
    if (Array.isArray(sample) && Array.isArray(value)) {
      // An entry is like one of those that the sample has.
      return value.flatMap((entry) => compareAny(sample, entry, `${path}[]`));
    }
    if (!isRecord(sample) || !isRecord(value)) return [];
    if (sample instanceof Named) return compare(Object.values(sample.entries), Object.values(value), path);
    const pathTo = (name: string) => (path ? `${path}.${name}` : name);
    const missing = needs.filter((need) => {
      const name = need.slice(path ? path.length + 1 : 0);
      return need === pathTo(name) && /^[^.[]+$/.test(name) && (value[name] ?? null) === null;
    });
    return [
      ...missing.map((need) => `${need} is missing`),
      ...Object.entries(value).flatMap(([name, member]) => {
        const own = pathTo(name);
        if (member === null) return [];
        if (!Object.hasOwn(sample, name)) return [`${own} is unknown`];
        return compareAny([sample[name]], member, own);
      }),
    ];
  }
  return compareAny([whole], given, "");
}
