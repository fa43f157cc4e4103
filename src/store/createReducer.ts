import type { PlainAction, Reducer } from "./types";

/** What one action type does to a slice; an action without a payload hands over an empty record. */
type Handlers<S> = Record<string, (state: S, payload: never) => S>;

/** A reducer from a table of action types: one look-up per action, and an unhandled action returns the same object. */
export function createReducer<S>(initial: S | (() => S), handlers: Handlers<S>): Reducer<S> {
  const table = new Map(Object.entries(handlers));
  const first = typeof initial === "function" ? (initial as () => S) : () => initial;
  return (state = first(), action: PlainAction) => {
    const handle = table.get(action.type);
    return handle ? handle(state, (action.payload ?? {}) as never) : state;
  };
}
