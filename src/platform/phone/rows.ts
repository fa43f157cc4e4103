import type { KeyValueStorage } from "../types";

/** The operations of AsyncStorage that work on many rows at once. */
export interface Rows {
  getAllKeys(): Promise<readonly string[]>;
  multiGet(keys: readonly string[]): Promise<readonly (readonly [string, string | null])[]>;
  multiSet(rows: [string, string][]): Promise<void>;
  multiRemove(keys: readonly string[]): Promise<void>;
}

/** Separates a key from the number of its piece. No key contains it. */
const UNIT = "\u001f";
const HEAD = `${UNIT}pieces${UNIT}`;

const pieceKeys = (key: string, from: number, to: number): string[] =>
  Array.from({ length: Math.max(to - from, 0) }, (_, index) => `${key}${UNIT}${from + index}`);

const countPieces = (value: string | null | undefined): number =>
  value?.startsWith(HEAD) ? Number(value.slice(HEAD.length)) : 0;

/** Never cuts a surrogate pair in two: half an emoji can't be stored. */
function cut(text: string, limit: number): string[] {
  const pieces: string[] = [];
  for (let at = 0; at < text.length; ) {
    const end = at + limit;
    const isInside = /^[\uD800-\uDBFF][\uDC00-\uDFFF]/.test(text.slice(end - 1, end + 1));
    pieces.push(text.slice(at, isInside ? end - 1 : end));
    at += pieces[pieces.length - 1].length;
  }
  return pieces;
}

/** Storage on rows of limited length. A longer value is stored in pieces, and its own row holds their number. */
export function storageOn(rows: Rows, limit: number): KeyValueStorage {
  /** How many pieces of each key are stored. */
  const stored = new Map<string, number>();

  const join = (found: Map<string, string | null>, key: string): string | null => {
    const value = found.get(key) ?? null;
    const count = countPieces(value);
    stored.set(key, count);
    if (count === 0) return value;
    return pieceKeys(key, 0, count)
      .map((piece) => found.get(piece) ?? "")
      .join("");
  };

  const get = async (key: string): Promise<string | null> => {
    const [[, value]] = await rows.multiGet([key]);
    const count = countPieces(value);
    const pieces = count > 0 ? await rows.multiGet(pieceKeys(key, 0, count)) : [];
    return join(new Map([[key, value], ...pieces]), key);
  };

  const setMany = async (entries: Record<string, string>): Promise<void> => {
    const old: string[] = [];
    const written = Object.entries(entries).flatMap(([key, value]): [string, string][] => {
      const pieces = value.length > limit ? cut(value, limit) : [];
      old.push(...pieceKeys(key, pieces.length, stored.get(key) ?? 0));
      stored.set(key, pieces.length);
      if (pieces.length === 0) return [[key, value]];
      const keys = pieceKeys(key, 0, pieces.length);
      return [
        [key, `${HEAD}${pieces.length}`],
        ...pieces.map((piece, index): [string, string] => [keys[index], piece]),
      ];
    });
    await rows.multiSet(written);
    if (old.length > 0) await rows.multiRemove(old);
  };

  return {
    // AsyncStorage needs no opening.
    open: () => undefined,
    get,
    set: (key, value) => setMany({ [key]: value }),
    async remove(key) {
      const [[, value]] = await rows.multiGet([key]);
      await rows.multiRemove([key, ...pieceKeys(key, 0, countPieces(value))]);
      stored.delete(key);
    },
    async all() {
      const found = new Map(await rows.multiGet(await rows.getAllKeys()));
      const keys = [...found.keys()].filter((key) => !key.includes(UNIT));
      return Object.fromEntries(
        keys.flatMap((key) => {
          const value = join(found, key);
          return value === null ? [] : [[key, value]];
        }),
      );
    },
    setMany,
  };
}
