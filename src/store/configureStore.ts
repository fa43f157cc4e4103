import { applyMiddleware, legacy_createStore as createStore, type Middleware } from "redux";
import { thunk } from "redux-thunk";
import { Platform } from "@/services/Platform";
import { passedActions } from "./actions";
import { type Persistence, startPersistence } from "./persist";
import { persistedSlices } from "./persist/slices";
import { persistAssistent } from "./persistAssistent";
import { type FeatureReducers, rootReducer } from "./rootReducer";
import type { AppStore, PlainAction } from "./types";

/** What actions do beyond the state: `analytics` before the reducers take an action, `nav` right after them. */
export interface ActionEffects {
  analytics?(action: PlainAction): void;
  nav?(action: PlainAction): void;
}

/** The store alone: it neither restores nor writes anything. */
export function createAppStore(features: FeatureReducers, effects: ActionEffects = {}): AppStore {
  let current: PlainAction | undefined;
  const actionEffects: Middleware = () => (next) => (action) => {
    effects.analytics?.(action as PlainAction);
    // Only now: a report may dispatch, too.
    current = action as PlainAction;
    return next(action);
  };

  const store: AppStore = createStore(rootReducer(features), applyMiddleware(thunk, persistAssistent, actionEffects));
  passedActions(store);
  // The first subscriber to act: whatever another one dispatches navigates later.
  store.subscribe(() => current && effects.nav?.(current));
  return store;
}

/** The store is usable at once; the persisted slices come a moment later. */
export async function configureStore(
  features: FeatureReducers,
  effects?: ActionEffects,
): Promise<{ store: AppStore; persistence: Persistence }> {
  const store = createAppStore(features, effects);
  return { store, persistence: startPersistence(store, persistedSlices(Platform.BuildType.isProd)) };
}
