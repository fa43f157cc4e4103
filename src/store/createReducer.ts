import { isObject } from "@/library/Utils/guards";
import type { ActionType, Payload } from "./payloads";
import { mergeRestored } from "./persist/entry";
import type { PlainAction, Reducer } from "./types";

/** What action types do to a slice. */
export type Handlers<S> = { [T in ActionType]?: (state: S, payload: Payload<T>) => S };

/** A reducer from a table of action types: one look-up per action, and an unhandled action returns the same object. */
export function createReducer<S>(initial: S | (() => S), handlers: Handlers<S>): Reducer<S> {
  const table = new Map<string, (state: S, payload: never) => S>(Object.entries(handlers));
  const first = typeof initial === "function" ? (initial as () => S) : () => initial;
  return (state = first(), action: PlainAction) => {
    const handle = table.get(action.type);
    return handle ? handle(state, (action.payload ?? {}) as never) : state;
  };
}

/** The slice with its members of what an earlier version of the app had stored as one entry laid over it. */
export const takeOld =
  (slice: string) =>
  <S extends object>(state: S, { oldState }: { oldState: Record<string, unknown> }): S => {
    const old = oldState[slice];
    return isObject(old) ? mergeRestored(state, old) : state;
  };
