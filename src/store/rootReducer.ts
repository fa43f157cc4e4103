import { combineReducers } from "redux";
import { createReducer } from "./createReducer";
import { mergeRestored } from "./persist/entry";
import { isRestore } from "./persistAssistent";
import { actionHistoryReducer, lastActionTypeReducer, loaded } from "./reducers/actionMemory";
import { app } from "./reducers/app";
import { dictionaries, dictionariesGeo } from "./reducers/dictionaries";
import { options } from "./reducers/options";
import { user } from "./reducers/user";
import type { PlainAction, Reducer, RootState } from "./types";

type OwnSlice =
  | "analytics"
  | "loaded"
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

/** `busy` names the requests whose progress screens show. */
export function rootReducer(features: FeatureSlices, busy: readonly string[]): Reducer<RootState> {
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
  });
  return (state, action: PlainAction) => {
    const next = slices(state, action);
    if (!isRestore(action) || !action.payload.members) return next;
    const { key, members } = action.payload;
    return { ...next, [key]: mergeRestored(next[key], members) };
  };
}
