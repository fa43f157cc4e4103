import { ADSUBMISSION_LOAD_MODELS_CATALOG as MODELS } from "@/modules/adsubmission/types";
import { makeTestStore } from "@/start/testStore";
import { ask } from "./ask";

test.each([
  ["first", [0, 1], [true, false]],
  ["last", [1, 0], [false, false]],
])("an older request that is answered %s doesn't end the wait for a newer one", async (_when, order, expected) => {
  const store = makeTestStore();
  const requests = ["1", "2"].map((brandId) => {
    let answer = () => {};
    const load = () =>
      new Promise<{ brandId: string }>((resolve) => {
        answer = () => resolve({ brandId });
      });
    const end = store.dispatch(ask(MODELS, load));
    return () => {
      answer();
      return end;
    };
  });
  const isAwaited: boolean[] = [];
  for (const place of order) {
    await requests[place]();
    isAwaited.push(store.getState().loaded[MODELS]);
  }
  expect(isAwaited).toEqual(expected);
});
