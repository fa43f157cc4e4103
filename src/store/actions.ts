import type { ActionType, Payloads } from "./payloads";
import type { AppStore } from "./types";

/** A creator of plain actions that also carries their type. */
export function createAction<T extends ActionType>(type: T) {
  return Object.assign((payload: Payloads[T]) => ({ type, payload }), { type });
}

type TypeListener = (type: string) => void;
const streams = new WeakMap<AppStore, Set<TypeListener>>();

/**
 * These listeners get the type of every action, in the order in which the reducers took them. Call this before anyone
 * else subscribes to the store: then it runs first, and no subscriber that dispatches can hide an action from it.
 */
export function passedActions(store: AppStore): Set<TypeListener> {
  const known = streams.get(store);
  if (known) return known;
  const listeners = new Set<TypeListener>();
  streams.set(store, listeners);
  store.subscribe(() => {
    const type = store.getState().lastActionType;
    for (const listener of [...listeners]) listener(type);
  });
  return listeners;
}

interface WaitOptions {
  success: ActionType[];
  failed?: ActionType[];
  /** A type that `actionHistory` has kept counts as passed. */
  checkActionHistory?: boolean;
}

/** Waits, without a time limit, until an action of one of the types has passed through the store. */
export function waitForAction(store: AppStore, options: WaitOptions): Promise<void> {
  const { success, failed = [], checkActionHistory } = options;
  const history = checkActionHistory ? store.getState().actionHistory : {};
  if (success.some((type) => history?.[type])) return Promise.resolve();

  return new Promise((resolve, reject) => {
    const listeners = passedActions(store);
    const listener = (type: string) => {
      const isOneOf = (types: string[]) => types.includes(type);
      const settle = isOneOf(success) ? resolve : isOneOf(failed) ? reject : undefined;
      if (!settle) return;
      listeners.delete(listener);
      settle();
    };
    listeners.add(listener);
  });
}
