import { CANCELLED, RestV2, type ServerFilter } from "@/api";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { FILTER_SAVE } from "@/modules/filter/types";
import { SEARCH_SET_FILTER_REGION } from "@/modules/search/types";
import { Navigation } from "@/services/Navigation";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { slListSearch } from "@/store/selectors/cars/lists";
import type { AppStore, PlainAction } from "@/store/types";
import { createRandom } from "../../../server/data/random";
import { listcarActions } from "./actions";
import { LISTCAR_INIT_DEEPLINK, LISTCAR_INIT_LOAD_CARS_FAILD, LISTCAR_INIT_LOAD_CARS_SUCCESS } from "./types";

const { onLoadCarsInit, onLoadCars, onOpenFlyer, onSetSort } = listcarActions;
const request = jest.spyOn(RestV2, "request");
let store: AppStore;
let passed: PlainAction[];
const times = (type: string) => passed.filter((action) => action.type === type).length;
const asked = () => request.mock.calls.filter(([name]) => name === "getCars").map(([, params]) => params);
const rows = () => slListSearch(store.getState()).map(({ id }) => id);

/**
 * Answers each request after a while, as long as no newer one cancels it. Around the places of the search lie the same
 * cars, and as many others.
 */
function answer(ms: number, cars: (page: number) => number[], total: number) {
  let latest = 0;
  request.mockImplementation((async (_name: string, { page = 1, filter = {} } = {}) => {
    latest += 1;
    const own = latest;
    await new Promise((resolve) => setTimeout(resolve, ms));
    if (own !== latest) throw { ok: false, status: "inAppAbort" };
    const ids = "geo_distance" in filter ? cars(page).flatMap((id) => [id, id + 10]) : cars(page);
    return { total, total_s: String(total), results: ids.map((id) => ({ id, uuid: `u${id}`, videos: [] })) };
  }) as never);
}

beforeEach(() => {
  jest.useFakeTimers();
  request.mockReset();
  passed = [];
  store = makeTestStore({ analytics: (action) => passed.push(action) });
});
afterEach(async () => {
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
});

test("a new order while the first page is on its way: two requests, and the list settles once", async () => {
  answer(3000, () => [1], 100);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(1000);
  await store.dispatch(onSetSort({ sortType: 1 }, getMethods()));
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(30_000);
  expect(asked()).toMatchObject([{ sort_by: "" }, { sort_by: "price", sort_asc: true }]);
  expect([times(LISTCAR_INIT_LOAD_CARS_SUCCESS), times(LISTCAR_INIT_LOAD_CARS_FAILD)]).toEqual([1, 0]);
});

test("on a bad network the list settles on what the filter and the order say, whatever one presses and scrolls", async () => {
  const random = createRandom(5);
  const say = ({ filter = {}, sort_by }: { filter?: ServerFilter; sort_by?: string }) =>
    `${filter.price_to ?? 0}${sort_by || "-"}`;
  let isBad = true;
  let cancel = () => {};
  request.mockImplementation(((name: string, params: Parameters<typeof say>[0] & { page?: number }) => {
    if (name !== "getCars") return Promise.resolve({});
    cancel();
    return new Promise((resolve, reject) => {
      const { page = 1 } = params;
      const results = [1, 2, 3].map((id) => ({ id, uuid: `${say(params)}/${page}/${id}`, videos: [] }));
      const end = () =>
        isBad && random.chance(0.3) ? reject({ ok: false, status: 500 }) : resolve({ total: 9, results });
      cancel = () => reject(CANCELLED);
      setTimeout(end, isBad ? random.pick([100, 1500, 4000]) : 100);
    });
  }) as never);
  const load = () => void store.dispatch(onLoadCarsInit({}, getMethods()));
  const steps = [
    () => {
      store.dispatch({ type: FILTER_SAVE, payload: { filter: { price_to: random.pick([1, 2, 3]) } } });
      load();
    },
    () => {
      void store.dispatch(onSetSort({ sortType: random.pick([0, 1]) }, getMethods()));
      load();
    },
    load,
    () => void store.dispatch(onLoadCars({}, getMethods())),
    () => void store.dispatch(onLoadCars({}, getMethods())),
  ];
  const shown = () => Object.keys(store.getState().searcher.cars);
  let settled = 0;
  for (let round = 0; round < 40; round += 1) {
    isBad = true;
    for (let step = 0; step < 12; step += 1) {
      random.pick(steps)();
      await jest.advanceTimersByTimeAsync(random.pick([0, 300, 2500]));
    }
    isBad = false;
    await jest.advanceTimersByTimeAsync(20_000);
    const { searcher, options } = store.getState();
    if (searcher.firstPage === "failed") continue;
    settled += 1;
    const wanted = say({ filter: searcher.filter, sort_by: options.sortType.sort_by });
    const pages = [1, 2, 3].slice(0, Math.ceil(shown().length / 3));
    expect(shown()).toEqual(pages.flatMap((page) => [1, 2, 3].map((id) => `${wanted}/${page}/${id}`)));
    expect(shown()).not.toEqual([]);
  }
  expect(settled).toBeGreaterThan(30);
});

test("a flick to the end of the old cars asks for no page before the first of the new search has come", async () => {
  answer(100, (page) => [page], 9);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(3000);
  request.mockClear();
  answer(3000, (page) => [10 * page], 9);
  store.dispatch({ type: FILTER_SAVE, payload: { filter: { price_to: 1 } } });
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  for (let scroll = 0; scroll < 10; scroll += 1) {
    void store.dispatch(onLoadCars({}, getMethods()));
    await jest.advanceTimersByTimeAsync(250);
  }
  await jest.advanceTimersByTimeAsync(3000);
  expect([asked().length, rows()]).toEqual([1, [10]]);
});

test("the cars of the search before tell how far they are from its city until others come", async () => {
  const khimki = { id: 1, uuid: "u1", videos: [], city: "Химки", geo_distance: { value: 19 } };
  request.mockResolvedValue({ total: 1, results: [khimki] });
  const cities = { 101: { id: 101, name: "Москва" }, 118: { id: 118, name: "Казань" } };
  restoreSlices(store, { dictionariesGeo: { cities, regions: {} } });
  const geo_distance = { value: 200, unit: "km" };
  const search = (id: number) =>
    void store.dispatch({ type: FILTER_SAVE, payload: { filter: { city_id: [id], geo_distance } } });
  search(101);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(3000);
  search(118);
  expect(slListSearch(store.getState())).toMatchObject([{ city: "Химки (19 км от г. Москва)" }]);
});

test("a search that can't be had leaves no car of the one before, and no page follows", async () => {
  answer(100, () => [1, 2], 9);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(3000);
  expect(rows()).toEqual([1, 2]);
  request.mockReset().mockRejectedValue({ ok: false, status: 500 });
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(20_000);
  expect([rows(), store.getState().searcher.firstPage]).toEqual([[1, 2], "loaded"]);

  store.dispatch({ type: FILTER_SAVE, payload: { filter: { price_to: 1 } } });
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(20_000);
  request.mockClear();
  void store.dispatch(onLoadCars({}, getMethods()));
  await jest.advanceTimersByTimeAsync(3000);
  expect([store.getState().searcher, asked()]).toMatchObject([{ cars: {}, firstPage: "failed" }, []]);
});

test("a first page that fails is asked for six times; then the list says so", async () => {
  request.mockRejectedValue({ ok: false, status: 500 });
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(asked()).toHaveLength(6);
  expect(store.getState().searcher.firstPage).toBe("failed");
});

test("a list that is opened anew loads, also for the same search; what lay over it is gone", async () => {
  const filter = { is_new: true };
  const open = () => {
    store.dispatch({ type: LISTCAR_INIT_DEEPLINK, payload: { filter } });
    return store.getState().searcher.filter;
  };
  const first = open();
  const compilation = { price_to: 5 };
  await store.dispatch(onOpenFlyer({ filter: compilation }, getMethods()));
  await store.dispatch(onOpenFlyer({ filter: compilation }, getMethods()));
  expect(store.getState().searcher).toMatchObject({ filter: compilation, filters_stack: [{ filter }] });
  const second = open();
  expect([second === first, second]).toEqual([false, filter]);
  expect(store.getState().searcher.filters_stack).toEqual([]);
});

test("a short list gets cars from around it, also when they failed at first or the settings came late", async () => {
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("listcar");
  const value = { runQueryOnEmptyCities: true, defaultStartSearchRadius: 200, maxSearchRadius: 1000 };
  answer(100, () => [1], 1);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(1000);
  expect(rows()).toEqual([1]);
  restoreSlices(store, {
    dictionaries: { constantsSupport: { [DictionaryAlias.RecommendationsSettings]: { value } } },
  });
  request.mockRejectedValueOnce({ ok: false, status: 500 });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(rows()).toEqual([1, "recommendationsTitle", 11]);
});

test("a short list that a link opens has cars from around it as soon as the user's city is known", async () => {
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("listcar");
  const value = { runQueryOnEmptyCities: false, defaultStartSearchRadius: 200, maxSearchRadius: 1000 };
  answer(100, () => [1], 1);
  request.mockImplementationOnce(request.getMockImplementation() as never);
  request.mockResolvedValueOnce([{ alias: DictionaryAlias.RecommendationsSettings, value }]);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(1000);
  expect(rows()).toEqual([1]);
  const regionFilter = { region_id: [], city_id: [101] };
  store.dispatch({ type: SEARCH_SET_FILTER_REGION, payload: { regionFilter } });
  await jest.advanceTimersByTimeAsync(300);
  expect(rows()).toEqual([1, "recommendationsTitle", 11]);
});

test("a short list stays short where nothing says how far around it to look", async () => {
  // Only once: an endless loop would hold up the test, too.
  const isOpen = jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("search").mockReturnValueOnce("listcar");
  isOpen.mockClear();
  restoreSlices(store, { dictionaries: { constantsSupport: { "app.blanks": {} } } });
  const regionFilter = { region_id: [], city_id: [101] };
  store.dispatch({ type: SEARCH_SET_FILTER_REGION, payload: { regionFilter } });
  answer(100, () => [1], 1);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(1000);
  expect([rows(), isOpen.mock.calls]).toEqual([[1], []]);
});

test("pages follow until the cars end, though their number promised more; then come those from around", async () => {
  const value = { runQueryOnEmptyCities: true, defaultStartSearchRadius: 200, maxSearchRadius: 1000 };
  restoreSlices(store, {
    dictionaries: { constantsSupport: { [DictionaryAlias.RecommendationsSettings]: { value } } },
  });
  store.dispatch({ type: LISTCAR_INIT_DEEPLINK, payload: { filter: { is_new: true, city_id: [101] } } });
  answer(100, (page) => ({ 1: [1, 2], 2: [2, 3], 3: [] })[page] ?? [], 20);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(3000);
  for (let scroll = 0; scroll < 4; scroll += 1) {
    void store.dispatch(onLoadCars({}, getMethods()));
    void store.dispatch(onLoadCars({}, getMethods()));
    await jest.advanceTimersByTimeAsync(3000);
  }
  expect(asked().map((params) => params && "page" in params && params.page)).toEqual([1, 2, 3, 1, 2]);
  expect(asked()[3]).toMatchObject({
    filter: {
      is_new: true,
      region_id: [],
      city_id: [],
      geo_distance_from: { value: 200, unit: "km" },
      geo_distance: { value: 1000, unit: "km" },
    },
  });
  expect(rows()).toEqual([1, 2, 3, "recommendationsTitle", 11, 12, 13]);

  store.dispatch({ type: LISTCAR_INIT_DEEPLINK, payload: { filter: { is_new: false } } });
  answer(100, (page) => [page], 20);
  void store.dispatch(onLoadCarsInit({}, getMethods()));
  await jest.advanceTimersByTimeAsync(3000);
  void store.dispatch(onLoadCars({}, getMethods()));
  await jest.advanceTimersByTimeAsync(3000);
  expect(rows()).toEqual([1, 2]);
});
