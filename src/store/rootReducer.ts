import { combineReducers } from "redux";
import { createReducer } from "./createReducer";
import { mergeRestored } from "./persist/restore";
import { isRestore } from "./persistAssistent";
import { actionHistoryReducer, lastActionTypeReducer } from "./reducers/actionMemory";
import { app } from "./reducers/app";
import { dictionaries } from "./reducers/dictionaries";
import { dictionariesGeo } from "./reducers/dictionariesGeo";
import { loaded } from "./reducers/loaded";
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
export type FeatureReducers = { [slice in Exclude<keyof RootState, OwnSlice>]: Reducer<RootState[slice]> };

const withoutMembers = createReducer<Record<string, never>>({}, {});

/** Slices take an action in the order written here. */
export function rootReducer(features: FeatureReducers): Reducer<RootState> {
  const slices = combineReducers({
    analytics: withoutMembers,
    loaded,
    inAppUpdate: features.inAppUpdate,
    dev: features.dev,
    dictionariesGeo,
    options,
    story: features.story,
    app,
    user,
    promo: features.promo,
    credit: features.credit,
    chat: features.chat,
    report: features.report,
    nav: withoutMembers,
    searcher: features.searcher,
    tesla: features.tesla,
    chery: features.chery,
    wallet: features.wallet,
    polls: features.polls,
    favorites: features.favorites,
    ad: features.ad,
    news: features.news,
    employee: features.employee,
    dictionaries,
    searchsub: features.searchsub,
    captcha: features.captcha,
    lastActionType: lastActionTypeReducer,
    actionHistory: actionHistoryReducer,
    orderInfo: features.orderInfo,
    secondCall: features.secondCall,
  });
  return (state, action: PlainAction) => {
    const next = slices(state, action);
    if (!isRestore(action) || !action.payload) return next;
    return { ...next, [action.key]: mergeRestored(next[action.key], action.payload) };
  };
}
