import { isObject } from "@/library/Utils/guards";

type Members = Record<string, unknown>;

/**
 * The slice with its stored members, merged two levels deep: what a newer version of the app has added to a member keeps
 * its initial value. So does a list or a record for which something else was stored.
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
