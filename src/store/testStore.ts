import { type ActionEffects, createAppStore } from "./configureStore";
import type { FeatureReducers } from "./rootReducer";
import type { AppStore } from "./types";

/** The slices of features, all empty. */
const features: FeatureReducers = new Proxy(Object.create(null), {
  get: () => (slice: object | undefined) => slice ?? {},
});

/** A store of its own for a test that needs no feature. */
export const makeTestStore = (effects?: ActionEffects): AppStore => createAppStore(features, effects);
