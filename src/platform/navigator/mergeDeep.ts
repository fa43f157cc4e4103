const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/** Lays `over` onto `base`, group by group: the newer value wins, an absent one leaves the older. Neither is changed. */
export function mergeDeep<T extends object>(base: T, over: T | undefined): T {
  const merged = { ...base };
  for (const key in over) {
    const before = merged[key];
    const next = over[key];
    if (next !== undefined) merged[key] = isRecord(before) && isRecord(next) ? mergeDeep(before, next) : next;
  }
  return merged;
}
