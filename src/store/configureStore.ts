import { applyMiddleware, legacy_createStore as createStore, type Middleware } from "redux";
import { thunk } from "redux-thunk";
import { forgetVideos } from "@/platform/videoCache";
import { Platform } from "@/services/Platform";
import { passedActions } from "./actions";
import type { Exempt } from "./exempt";
import { forgetUser } from "./memory";
import { startPersistence } from "./persist";
import { persistedSlices, type StoredSlices } from "./persist/slices";
import { persistAssistent } from "./persistAssistent";
import { type FeatureSlices, LOGOUT, rootReducer } from "./rootReducer";
import type { AppStore, PlainAction } from "./types";

/** What the features bring to the store. */
export interface FeatureParts {
  slices: FeatureSlices;
  stays: Exempt;
  returns: Exempt;
  stored: StoredSlices;
  open: Exempt;
  /** The requests whose progress screens show, by the type that starts them. */
  busy: readonly string[];
}

/** What actions do beyond the state: `analytics` before the reducers take an action, `nav` right after them. */
export interface ActionEffects {
  analytics?(action: PlainAction): void;
  nav?(action: PlainAction): void;
}

/** The store alone: it neither restores nor writes anything. */
export function createAppStore(features: FeatureParts, effects: ActionEffects = {}): AppStore {
  let current: PlainAction | undefined;
  const actionEffects: Middleware = () => (next) => (action) => {
    effects.analytics?.(action as PlainAction);
    // Only now: a report may dispatch, too.
    current = action as PlainAction;
    if (current.type === LOGOUT) {
      forgetUser();
      forgetVideos();
    }
    return next(action);
  };

  const store: AppStore = createStore(
    rootReducer(features.slices, features.busy, features.stays, features.returns),
    applyMiddleware(thunk, persistAssistent, actionEffects),
  );
  passedActions(store);
  // The first subscriber to act: whatever another one dispatches navigates later.
  store.subscribe(() => current && effects.nav?.(current));
  return store;
}

/** The store is usable at once; the persisted slices come a moment later. */
export async function configureStore(features: FeatureParts, effects?: ActionEffects): Promise<AppStore> {
  const store = createAppStore(features, effects);
  startPersistence(store, persistedSlices(features.stored, features.open, Platform.BuildType.isProd));
  return store;
}
