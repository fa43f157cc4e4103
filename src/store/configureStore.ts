import { combineReducers, configureStore as createStore, type Middleware } from "@reduxjs/toolkit";
import { passedActions } from "./actions";
import { createReducer } from "./createReducer";
import { persistAssistent, RESTORE_SLICE } from "./persistAssistent";
import { actionHistoryReducer, lastActionTypeReducer } from "./reducers/actionMemory";
import { app } from "./reducers/app";
import { dictionaries } from "./reducers/dictionaries";
import { dictionariesGeo } from "./reducers/dictionariesGeo";
import { loaded } from "./reducers/loaded";
import { options } from "./reducers/options";
import { user } from "./reducers/user";
import type { AppStore, PlainAction, Reducer, RootState } from "./types";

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

/** What actions do beyond the state: `analytics` before the reducers take an action, `nav` right after them. */
export interface ActionEffects {
  analytics?(action: PlainAction): void;
  nav?(action: PlainAction): void;
}

const withoutMembers = createReducer<Record<string, never>>({}, {});

/** Slices take an action in the order written here. */
function rootReducer(features: FeatureReducers) {
  return combineReducers({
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
}

export async function configureStore(
  features: FeatureReducers,
  effects: ActionEffects = {},
): Promise<{ store: AppStore }> {
  let current: PlainAction | undefined;
  const actionEffects: Middleware = () => (next) => (action) => {
    current = action as PlainAction;
    effects.analytics?.(current);
    return next(action);
  };

  const store: AppStore = createStore({
    reducer: rootReducer(features),
    middleware: (defaults) =>
      defaults({ immutableCheck: false, serializableCheck: false, actionCreatorCheck: false }).concat(
        persistAssistent,
        actionEffects,
      ),
    enhancers: (defaults) => defaults({ autoBatch: false }),
    devTools: false,
  });
  passedActions(store);
  // The first subscriber to act: whatever another one dispatches navigates later.
  store.subscribe(() => current && effects.nav?.(current));

  store.dispatch({ type: RESTORE_SLICE, key: "app" });
  return { store };
}
