import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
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

/**
 * The stored entry of one slice. It keeps the text of every member, so that a change costs no more than the member that
 * changed: the chats are long, and their encryption is slow on phones.
 */
export class SliceEntry {
  private texts = new Map<string, { value: unknown; text: string | undefined }>();
  private encrypted: [member: string, text: string][] = [];

  constructor(
    private readonly slice: string,
    private readonly options: PersistOptions,
    private readonly transform?: ValueTransform,
  ) {}

  /** The members to restore; one that can't be read is left out. */
  read(text: string | undefined): Record<string, unknown> | undefined {
    const entry = parseEntry(text);
    if (!entry) return undefined;
    const { migrations = {} } = this.options;
    const members: Record<string, unknown> = {};
    for (const [member, stored] of Object.entries(migrate(entry, versionOf(entry), migrations))) {
      if (!this.isStored(member)) continue;
      try {
        members[member] = this.transform ? this.transform.read(stored, member) : stored;
        if (this.transform && getEncryptMetadata(stored).isEncrypted) this.encrypted.push([member, String(stored)]);
      } catch {
        log.warn("@storage", "can't read", this.slice, member);
      }
    }
    return members;
  }

  /** The restored slice: its encrypted members need no new text until they change. */
  restored(state: object): void {
    const values = new Map<string, unknown>(Object.entries(state));
    for (const [member, text] of this.encrypted) {
      this.texts.set(member, { value: values.get(member), text: JSON.stringify(text) });
    }
    this.encrypted = [];
  }

  write(state: object): string {
    const texts: typeof this.texts = new Map();
    const parts: string[] = [];
    for (const [member, value] of Object.entries(state)) {
      if (!this.isStored(member)) continue;
      const known = this.texts.get(member);
      const text = known && Object.is(known.value, value) ? known.text : this.textOf(member, value);
      texts.set(member, { value, text });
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
  private textOf(member: string, value: unknown): string | undefined {
    try {
      return JSON.stringify(this.transform ? this.transform.write(value, member) : value);
    } catch {
      log.warn("@storage", "can't store", this.slice, member);
      return undefined;
    }
  }
}

type Members = Record<string, unknown>;

/**
 * Merges the stored members into the slice, two levels deep: what a newer version of the app has added keeps its initial
 * value. So does a list or a record for which a value of another type was stored.
 */
export function mergeRestored(state: object, restored: Members): Members {
  const merged: Members = { ...state };
  for (const [member, value] of Object.entries(restored)) {
    const present = merged[member];
    if (isObject(present)) {
      if (isObject(value)) merged[member] = { ...present, ...value };
    } else if (!Array.isArray(present) || Array.isArray(value)) {
      merged[member] = value;
    }
  }
  return merged;
}
