import { combineReducers } from "redux";
import { createReducer } from "./createReducer";
import { type Exempt, ownStays } from "./exempt";
import type { ActionType } from "./payloads";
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
  | "nav"
  | "dictionaries"
  | "lastActionType"
  | "actionHistory";

/** The slices that features own, each with its reducer. */
export type FeatureSlices = { [slice in Exclude<keyof RootState, OwnSlice>]: Reducer<RootState[slice]> };

const withoutMembers = createReducer<Record<string, never>>({}, {});

export const LOGOUT: ActionType = "Profile/PROFILE_LOGOUT";

/** The initial state, with what stays of the one before. */
function withoutUser(initial: RootState, before: RootState, stays: Exempt): RootState {
  const left = { ...initial };
  for (const slice of Object.keys(stays) as SliceName[]) {
    const members: readonly PropertyKey[] | undefined = stays[slice]?.members;
    const kept = Object.entries(before[slice]).filter(([member]) => members?.includes(member));
    Object.assign(left, { [slice]: members ? { ...initial[slice], ...Object.fromEntries(kept) } : before[slice] });
  }
  return left;
}

/** `busy` names the requests whose progress screens show, `stays` what a logout leaves of the features' slices. */
export function rootReducer(features: FeatureSlices, busy: readonly string[], stays: Exempt): Reducer<RootState> {
  const slices = combineReducers({
    analytics: withoutMembers,
    loaded: loaded(busy),
    dictionariesGeo,
    options,
    app,
    user,
    nav: withoutMembers,
    dictionaries,
    ...features,
    lastActionType: lastActionTypeReducer,
    actionHistory: actionHistoryReducer,
    answers,
  });
  return (state, action: PlainAction) => {
    if (state && action.type === LOGOUT) {
      return withoutUser(slices(undefined, action), state, { ...ownStays, ...stays });
    }
    const next = slices(state, action);
    if (!isRestore(action) || !action.payload.members) return next;
    const { key, members, isAgain } = action.payload;
    return { ...next, [key]: isAgain ? { ...next[key], ...members } : mergeRestored(next[key], members) };
  };
}
