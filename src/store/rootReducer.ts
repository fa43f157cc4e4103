import { combineReducers } from "redux";
import { createReducer } from "./createReducer";
import { type Exempt, ownStays } from "./exempt";
import { giveBack, left, pick, putAside } from "./left";
import type { ActionOf, ActionType } from "./payloads";
import { mergeRestored } from "./persist/entry";
import { isRestore } from "./persistAssistent";
import { actionHistoryReducer, answers, lastActionTypeReducer, loaded } from "./reducers/actionMemory";
import { app } from "./reducers/app";
import { dictionaries, dictionariesGeo } from "./reducers/dictionaries";
import { options } from "./reducers/options";
import { user } from "./reducers/user";
import type { PlainAction, Reducer, RootState, SliceName } from "./types";

type OwnSlice =
  | "analytics"
  | "loaded"
  | "answers"
  | "dictionariesGeo"
  | "options"
  | "app"
  | "user"
  | "left"
  | "nav"
  | "dictionaries"
  | "lastActionType"
  | "actionHistory";

/** The slices that features own, each with its reducer. */
export type FeatureSlices = { [slice in Exclude<keyof RootState, OwnSlice>]: Reducer<RootState[slice]> };

const withoutMembers = createReducer<Record<string, never>>({}, {});

export const LOGOUT = "Profile/PROFILE_LOGOUT" satisfies ActionType;
const isLogout = (action: PlainAction): action is ActionOf<typeof LOGOUT> => action.type === LOGOUT;

/** The initial state, with what stays of the one before. */
function withoutUser(initial: RootState, before: RootState, stays: Exempt): RootState {
  const next = { ...initial };
  for (const slice of Object.keys(stays) as SliceName[]) {
    const members = stays[slice]?.members;
    Object.assign(next, { [slice]: members ? { ...initial[slice], ...pick(before[slice], members) } : before[slice] });
  }
  return next;
}

/**
 * `busy` names the requests whose progress screens show, `stays` what a logout leaves of the features' slices, `returns`
 * what a user finds again whose login the server has ended.
 */
export function rootReducer(
  features: FeatureSlices,
  busy: readonly string[],
  stays: Exempt,
  returns: Exempt,
): Reducer<RootState> {
  const slices = combineReducers({
    analytics: withoutMembers,
    loaded: loaded(busy),
    dictionariesGeo,
    options,
    app,
    user,
    left,
    nav: withoutMembers,
    dictionaries,
    ...features,
    lastActionType: lastActionTypeReducer,
    actionHistory: actionHistoryReducer,
    answers,
  });
  return (state, action: PlainAction) => {
    if (state && isLogout(action)) {
      const next = withoutUser(slices(undefined, action), state, { ...ownStays, ...stays });
      return action.payload?.isEnded ? { ...next, left: putAside(state, returns) } : next;
    }
    const next = state ? giveBack(slices(state, action), state.left, action) : slices(state, action);
    if (!isRestore(action) || !action.payload.members) return next;
    const { key, members, isAgain } = action.payload;
    return { ...next, [key]: isAgain ? { ...next[key], ...members } : mergeRestored(next[key], members) };
  };
}
