import type { Middleware } from "redux";
import type { PlainAction, SliceName } from "./types";

/** Sent once per persisted slice and start, also for a slice that has no entry yet. */
export const RESTORE_SLICE = "Persist/RESTORE_SLICE";

export interface RestoreAction extends PlainAction {
  type: typeof RESTORE_SLICE;
  key: SliceName;
  /** The restored members; absent when there was no entry. */
  payload?: Record<string, unknown>;
}

export const isRestore = (action: unknown): action is RestoreAction => (action as PlainAction).type === RESTORE_SLICE;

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
    restored.add(action.key);
    for (const entry of waiting) entry.keys.delete(action.key);
    const ready = waiting.filter((entry) => entry.keys.size === 0);
    waiting = waiting.filter((entry) => entry.keys.size > 0);
    for (const entry of ready) entry.callback();
  }
  return next(action);
};
