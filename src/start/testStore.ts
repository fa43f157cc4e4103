import { RESTORE_SLICE } from "@/store/app/types";
import { type ActionEffects, createAppStore } from "@/store/configureStore";
import type { ActionOf, ActionType, Payloads } from "@/store/payloads";
import type { AppStore, RootState, SliceName } from "@/store/types";
import { app } from "./app";

/** A store of its own for a test, with the slices and groups of all features. */
export const makeTestStore = (effects?: ActionEffects): AppStore => createAppStore(app.parts, effects);

/** Lays members over slices, as a start does with what was stored; returns the new state. */
export function restoreSlices(store: AppStore, slices: { [slice in SliceName]?: object }): RootState {
  for (const [key, members] of Object.entries(slices)) {
    store.dispatch({ type: RESTORE_SLICE, payload: { key: key as SliceName, members: { ...members } } });
  }
  return store.getState();
}

/** Sends an action whose type is a parameter of the test. */
export const send = <T extends ActionType>(store: AppStore, type: T, payload?: Payloads[T]): unknown =>
  store.dispatch({ type, payload } as ActionOf<T>);
