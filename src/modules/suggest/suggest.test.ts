import { RestV2 } from "@/api";
import { clickstreamEvents } from "@/services/Clickstream";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { slRecentSuggestList, slSuggestList } from "@/store/selectors/search";
import { suggestActions } from "./actions";
import { SUGGEST_ADD_RECENT_HINT, SUGGEST_SEARCH } from "./types";

const { onChange, onStopSearch, onOpenListCar } = suggestActions;
const func = getMethods();

const hint = (title: string, brand_id: number, model_id?: number) => ({ title, brand_id, model_id, cars_count: 7 });
const ANSWERS: Record<string, ReturnType<typeof hint>[]> = {
  bmw: [hint("BMW", 3), hint("BMW X3", 3, 16), hint("BMW X5", 3, 17)],
  mazda: [hint("Mazda", 9), hint("Mazda CX-5", 9, 90), hint("Mazda 6", 9, 96), hint("Mazda 2", 9, 92)],
};

function begin() {
  const store = makeTestStore();
  const sent: string[] = [];
  jest.spyOn(RestV2, "request").mockImplementation(async (_name, params) => {
    const text = String(params && "text" in params ? params.text : "");
    sent.push(text);
    await new Promise((done) => setTimeout(done, 500));
    return { hints: ANSWERS[text], total: 100 };
  });
  return {
    store,
    sent,
    type: (text: string) => void store.dispatch(onChange({ text }, func)),
    titles: () => slSuggestList(store.getState()).map(({ title }) => title),
    isBusy: () => store.getState().loaded[SUGGEST_SEARCH],
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

test("typing sends one search after a pause, and only the answer to the last text counts", async () => {
  const { sent, type, titles, isBusy } = begin();
  for (const text of ["b", "bm", "bmw", "bmw "]) {
    type(text);
    await jest.advanceTimersByTimeAsync(200);
  }
  await jest.advanceTimersByTimeAsync(200);
  expect(sent).toEqual(["bmw"]);

  type("mazda");
  await jest.advanceTimersByTimeAsync(450);
  expect([titles(), isBusy()]).toEqual([[], true]);
  await jest.advanceTimersByTimeAsync(400);
  expect([titles()[1], isBusy()]).toEqual(["Mazda CX-5", false]);

  type("unknown");
  await jest.advanceTimersByTimeAsync(900);
  expect([titles()[1], isBusy()]).toEqual(["Mazda CX-5", false]);
});

test("the listing opens for the hint that was pressed, whatever searches end meanwhile", async () => {
  const { store, type, isBusy } = begin();
  const sendHint = jest.spyOn(clickstreamEvents, "onSendOpenHint").mockImplementation();
  type("bmw");
  await jest.advanceTimersByTimeAsync(900);
  type("mazda");
  await jest.advanceTimersByTimeAsync(400);
  await store.dispatch(onStopSearch({}, func));
  expect(isBusy()).toBe(false);
  await jest.advanceTimersByTimeAsync(900);

  await store.dispatch(onOpenListCar({ id: "2", title: "BMW X5" }, func));
  expect(store.getState().searcher).toMatchObject({
    filter: { catalog: [{ brand_id: 3, mode: "include", model_id: [17] }] },
    cars_count: "7",
  });
  expect(Object.keys(store.getState().searcher.filter)).toEqual(["catalog"]);
  expect(sendHint).toHaveBeenLastCalledWith({ searchText: "bmw", searchPosition: 3, searchResult: "BMW X5" });
});

test("a recent hint is found by its title, even when that is a number", async () => {
  const { store, type } = begin();
  const sendHint = jest.spyOn(clickstreamEvents, "onSendOpenHint").mockImplementation();
  store.dispatch({ type: SUGGEST_ADD_RECENT_HINT, payload: { hint: hint("3", 5, 53) } });
  type("mazda");
  await jest.advanceTimersByTimeAsync(900);
  await store.dispatch(onOpenListCar(slRecentSuggestList(store.getState())[0], func));
  expect(store.getState().searcher.filter).toEqual({ catalog: [{ brand_id: 5, mode: "include", model_id: [53] }] });
  expect(sendHint).toHaveBeenLastCalledWith({ searchText: "mazda", searchPosition: 0, searchResult: "3" });
});
