/** Draws numbers that are the same in every run that starts from the same seed. */
export function createRandom(seed: number) {
  let state = seed;

  /** From 0 up to, not including, 1. */
  function next(): number {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  const between = (low: number, high: number) => low + next() * (high - low);

  return {
    between,
    integer: (low: number, high: number) => Math.floor(between(low, high + 1)),
    chance: (share: number) => next() < share,
    pick<T>(items: readonly T[]): T {
      const item = items[Math.floor(next() * items.length)];
      if (item === undefined) throw new Error("nothing to pick from");
      return item;
    },
    /** Some of the items, in their order. */
    some: <T>(items: readonly T[], share: number) => items.filter(() => next() < share),
    uuid() {
      const digits = Array.from({ length: 32 }, () => Math.floor(next() * 16).toString(16)).join("");
      return digits.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12})$/, "$1-$2-4$3-8$4-$5");
    },
  };
}

export type Random = ReturnType<typeof createRandom>;
