const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/**
 * Returns `base` with the values of `over` merged in at every depth: `base` itself when these change nothing. undefined
 * overrides nothing; neither is mutated.
 */
export function mergeDeep<T extends object>(base: T, over: T | undefined): T {
  let merged = base;
  for (const key in over) {
    const before = base[key];
    const next = over[key];
    const value = isRecord(before) && isRecord(next) ? mergeDeep(before, next) : next;
    if (value !== undefined && value !== before) merged = { ...merged, [key]: value };
  }
  return merged;
}

/** The record without the values that aren't strings: push messages carry nothing else. */
export const onlyStrings = (record: object): Record<string, string> =>
  Object.fromEntries(Object.entries(record).filter((entry): entry is [string, string] => typeof entry[1] === "string"));
