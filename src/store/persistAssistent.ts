import type { Middleware } from "redux";
import { RESTORE_SLICE } from "./app/types";
import type { ActionOf } from "./payloads";
import type { PlainAction } from "./types";

export const isRestore = (action: unknown): action is ActionOf<typeof RESTORE_SLICE> =>
  (action as PlainAction).type === RESTORE_SLICE;

const restored = new Set<string>();
let waiting: { keys: Set<string>; callback: () => void }[] = [];

/** Runs the callback once all of the slices have been restored: at once if they are. */
export function eventRecorderAssistentPersist(keys: string[], callback: () => void): void {
  const missing = new Set(keys.filter((key) => !restored.has(key)));
  if (missing.size === 0) callback();
  else waiting.push({ keys: missing, callback });
}

/** The callbacks run before the reducers see the restored members: one that reads them does so after an await. */
export const persistAssistent: Middleware = () => (next) => (action) => {
  if (isRestore(action)) {
    const { key } = action.payload;
    restored.add(key);
    for (const entry of waiting) entry.keys.delete(key);
    const ready = waiting.filter((entry) => entry.keys.size === 0);
    waiting = waiting.filter((entry) => entry.keys.size > 0);
    for (const entry of ready) entry.callback();
  }
  return next(action);
};
