import { ONBOARDING_CLOSE } from "@/modules/onboarding/types";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { createAction, waitForAction } from "./actions";
import {
  APP_FIRST_RUN as A,
  APP_INIT as ANY,
  APP_SAFE_AREA,
  APP_UPDATE_SOCKET_LOADER as B,
  APP_FORCE_UPDATE as C,
} from "./app/types";
import type { ActionType } from "./payloads";
import { eventRecorderAssistentPersist } from "./persistAssistent";
import type { AppStore, PlainAction } from "./types";

/** Answers the moment's state of a promise. */
const stateOf = (promise: Promise<void>) =>
  Promise.race([
    promise.then(
      () => "done",
      () => "refused",
    ),
    new Promise((resolve) => setTimeout(resolve, 0, "waiting")),
  ]);

const dispatchBAfterA = (store: AppStore) =>
  store.subscribe(() => {
    if (store.getState().lastActionType === A) store.dispatch({ type: B });
  });

test("an operation gets the store and gives its own result back", async () => {
  const store = makeTestStore();
  const answer = store.dispatch(async (dispatch, getState) => {
    dispatch({ type: ANY });
    return getState().lastActionType;
  });
  expect(await answer).toBe(ANY);
});

test("analytics comes before the reducers, navigation after them and before any other subscriber", async () => {
  const steps: string[] = [];
  let store: AppStore | undefined;
  const note = (effect: string) => (action: PlainAction) => {
    if (store) steps.push(`${effect} ${action.type}, last ${store.getState().lastActionType}`);
  };
  store = makeTestStore({ analytics: note("analytics"), nav: note("nav") });
  dispatchBAfterA(store);
  store.dispatch({ type: ANY });
  steps.length = 0;
  store.dispatch({ type: A });
  expect(steps).toEqual([
    `analytics ${A}, last ${ANY}`,
    `nav ${A}, last ${A}`,
    `analytics ${B}, last ${A}`,
    `nav ${B}, last ${B}`,
  ]);
});

describe("waitForAction", () => {
  test("sees every type in order, also when a listener dispatches the next one", async () => {
    const store = makeTestStore();
    dispatchBAfterA(store);
    const hidden = waitForAction(store, { success: [A] });
    const first = waitForAction(store, { success: [B], failed: [A] });
    const both = waitForAction(store, { success: [A], failed: [A] });
    const other = waitForAction(store, { success: [C] });
    store.dispatch({ type: A });
    expect(await Promise.all([hidden, first, both, other].map(stateOf))).toEqual([
      "done",
      "refused",
      "done",
      "waiting",
    ]);
  });

  test("finds a remembered type in the history only when asked to", async () => {
    const store = makeTestStore();
    store.dispatch({ type: ONBOARDING_CLOSE });
    store.dispatch({ type: ANY });
    const wait = (type: ActionType, checkActionHistory: boolean) =>
      stateOf(waitForAction(store, { success: [type], checkActionHistory }));
    expect(await wait(ONBOARDING_CLOSE, true)).toBe("done");
    expect(await wait(ONBOARDING_CLOSE, false)).toBe("waiting");
    expect(await wait(ANY, true)).toBe("waiting");
  });
});

test("a callback waits for all of its slices, runs once, and at once when they are there", async () => {
  const store = makeTestStore();
  const calls: string[] = [];
  restoreSlices(store, { app: {} });
  eventRecorderAssistentPersist(["app"], () => calls.push("app"));
  expect(calls).toEqual(["app"]);

  eventRecorderAssistentPersist(["app", "user", "chat"], () => {
    calls.push(`all, last ${store.getState().lastActionType}`);
  });
  restoreSlices(store, { user: {} });
  store.dispatch({ type: ANY });
  restoreSlices(store, { chat: {} });
  restoreSlices(store, { chat: {} });
  expect(calls).toEqual(["app", `all, last ${ANY}`]);
});

test("an action creator carries its type", () => {
  const create = createAction(APP_SAFE_AREA);
  expect(create.type).toBe(APP_SAFE_AREA);
  expect(create({ height: 5 })).toEqual({ type: APP_SAFE_AREA, payload: { height: 5 } });
});
