import { log } from "@/library/log";
import { isNotNullable, isNullable, isObject } from "@/library/Utils/guards";
import { isEmpty, isEqualObject } from "@/library/Utils/objects";
import { getEncryptMetadata, type ValueTransform } from "./encrypt";
import { migrate, type PersistOptions } from "./slices";

/** Parses a stored entry without decrypting it; undefined when it is missing or damaged. */
export function parseEntry(text: string | null | undefined): Record<string, unknown> | undefined {
  if (!text) return undefined;
  try {
    const entry: unknown = JSON.parse(text);
    return isObject(entry) ? entry : undefined;
  } catch {
    return undefined;
  }
}

const versionOf = (entry: Record<string, unknown>): number =>
  isObject(entry._persist) && typeof entry._persist.version === "number" ? entry._persist.version : -1;

type Texts = Map<string, { value: unknown; text: string | undefined }>;

/**
 * The stored entry of one slice. It keeps the text of every member, so that a change costs no more than the member that
 * changed, or the one entry of a long record: encryption is slow on phones.
 */
export class SliceEntry {
  /** By member, or by member and entry. */
  private texts: Texts = new Map();

  constructor(
    private readonly slice: string,
    private readonly options: PersistOptions,
    private readonly transform?: ValueTransform,
  ) {}

  /** The members to restore, at the start or again; one that can't be read or used is left out. */
  read(text: string | undefined, isAgain = false): Record<string, unknown> | undefined {
    const entry = parseEntry(text);
    if (!entry) return undefined;
    const { migrations = {}, here } = this.options;
    const members: Record<string, unknown> = {};
    for (const [member, stored] of Object.entries(migrate(entry, versionOf(entry), migrations))) {
      if (!this.isStored(member) || (isAgain && here?.includes(member))) continue;
      try {
        const decode = (part: unknown) => (this.transform ? this.transform.read(part, member) : part);
        const parts = this.options.byEntry?.includes(member) && Array.isArray(stored) ? stored : undefined;
        const entries = parts?.map(decode).filter((entry) => Array.isArray(entry));
        const value = entries ? Object.fromEntries(entries) : decode(stored);
        const shape = this.options.shapes?.[member];
        const usable = shape ? shape(value) : value;
        if (usable === undefined) continue;
        members[member] = usable;
        const keep = (path: string, known: unknown, text: unknown) => {
          // What is encrypted already needs no new text until it changes.
          if (getEncryptMetadata(text).isEncrypted) this.texts.set(path, { value: known, text: JSON.stringify(text) });
        };
        keep(member, usable, stored);
        for (const [index, [name]] of entries?.entries() ?? []) {
          keep(`${member}/${name}`, Object(usable)[name], parts?.[index]);
        }
      } catch {
        log.warn("@storage", "can't read", this.slice, member);
      }
    }
    return members;
  }

  write(state: object): string {
    const texts: Texts = new Map();
    const textOf = (member: string, value: unknown, name?: string): string | undefined => {
      const path = name === undefined ? member : `${member}/${name}`;
      const known = this.texts.get(path);
      const isKnown = known && Object.is(known.value, value);
      const text = isKnown ? known.text : this.encode(member, name === undefined ? value : [name, value]);
      texts.set(path, { value, text });
      return text;
    };
    const parts: string[] = [];
    for (const [member, value] of Object.entries(state)) {
      if (!this.isStored(member)) continue;
      const isLong = this.options.byEntry?.includes(member) && !isEmpty(value);
      const text = isLong
        ? `[${Object.entries(value).flatMap(([name, part]) => textOf(member, part, name) ?? [])}]`
        : textOf(member, value);
      if (text !== undefined) parts.push(`${JSON.stringify(member)}:${text}`);
    }
    this.texts = texts;
    parts.push(`"_persist":${JSON.stringify({ version: this.options.version ?? -1, rehydrated: true })}`);
    return `{${parts.join(",")}}`;
  }

  private isStored(member: string): boolean {
    const { skip, only } = this.options;
    return member !== "_persist" && !skip?.includes(member) && (!only || only.includes(member));
  }

  /** Personal data is never stored in plain: a member that can't be encrypted is left out. */
  private encode(member: string, value: unknown): string | undefined {
    try {
      return JSON.stringify(this.transform ? this.transform.write(value, member) : value);
    } catch {
      log.warn("@storage", "can't store", this.slice, member);
      return undefined;
    }
  }
}

type Members = Record<string, unknown>;

/** Ids and counts are numbers in one place and texts in another. */
const kindOf = (value: unknown) =>
  Array.isArray(value) ? "list" : typeof value === "string" ? "number" : isNullable(value) ? "nothing" : typeof value;

/** A stored value can stand for the one that the app starts with when it is of the same kind. */
const fits = (present: unknown, value: unknown): boolean => isNullable(present) || kindOf(present) === kindOf(value);

const merge = (present: Members, restored: Members): Members => ({
  ...present,
  ...Object.fromEntries(Object.entries(restored).filter(([name, value]) => fits(present[name], value))),
});

const withoutHoles = (list: unknown[]): unknown[] => (list.every(isNotNullable) ? list : list.filter(isNotNullable));

/**
 * Merges the stored members into the slice, two levels deep: what a newer version of the app has added keeps its initial
 * value. So does that for which a value of another kind was stored.
 */
export function mergeRestored<S extends object>(state: S, restored: Members): S;
export function mergeRestored(state: object, restored: Members): object {
  const initial: Members = { ...state };
  const merged = merge(initial, restored);
  for (const [member, value] of Object.entries(merged)) {
    const present = initial[member];
    if (value === present) continue;
    if (Array.isArray(value)) merged[member] = withoutHoles(value);
    else if (isObject(value) && isObject(present) && !isEmpty(present)) merged[member] = merge(present, value);
  }
  return merged;
}

/** What another window has stored since this one was left, but for what has changed only here meanwhile. */
export function mergeChanges(left: unknown, stored: unknown, own: unknown): unknown {
  if (own === left) return stored;
  if (!isObject(left) || !isObject(stored) || !isObject(own)) return isEqualObject(left, stored) ? own : stored;
  const all = Object.keys({ ...stored, ...own }).map((key) => [key, mergeChanges(left[key], stored[key], own[key])]);
  return Object.fromEntries(all.filter(([, value]) => value !== undefined));
}
