import { createReducer } from "./createReducer";
import type { Exempt } from "./exempt";
import type { ActionOf } from "./payloads";
import { mergeRestored } from "./persist/entry";
import type { LeftSlice } from "./slices";
import type { PlainAction, RootState, SliceName } from "./types";

const LOGIN = "Kavoid/KAVOID_STEP_TWO_SUCCESS";
const isLogin = (action: PlainAction): action is ActionOf<typeof LOGIN> => action.type === LOGIN;

const nothing: LeftSlice = { slices: {} };

/** Any login empties it: if somebody else has signed in meanwhile, its user finds nothing more. */
export const left = createReducer(nothing, { [LOGIN]: () => nothing });

export const pick = (slice: object, members: readonly PropertyKey[] = []): Record<string, unknown> =>
  Object.fromEntries(Object.entries(slice).filter(([member]) => members.includes(member)));

/** Puts aside what a user has left whose login the server has ended. */
export const putAside = (state: RootState, returns: Exempt): LeftSlice => ({
  id: state.user.id,
  slices: Object.fromEntries(
    Object.entries(returns).map(([slice, { members }]) => [slice, pick(state[slice as SliceName], members)]),
  ),
});

/** Gives it back to the same user. */
export function giveBack(state: RootState, { id, slices }: LeftSlice, action: PlainAction): RootState {
  if (!isLogin(action) || id === undefined || String(action.payload?.user?.id) !== String(id)) return state;
  const given = Object.entries(slices).map(([slice, members]) => [
    slice,
    mergeRestored(state[slice as SliceName], members ?? {}),
  ]);
  return { ...state, ...Object.fromEntries(given) };
}
