import { type ActionEffects, configureStore, type FeatureReducers } from "./configureStore";
import type { AppStore } from "./types";

/** The slices of features, all empty. */
const features: FeatureReducers = new Proxy(Object.create(null), {
  get: () => (slice: object | undefined) => slice ?? {},
});

/** A store of its own for a test that needs no feature. */
export const makeTestStore = async (effects?: ActionEffects): Promise<AppStore> =>
  (await configureStore(features, effects)).store;
