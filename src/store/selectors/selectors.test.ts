import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { CONFIG_UPDATE } from "../app/types";
import type { AppStore, SliceName } from "../types";
import { slConfig } from "./config";
import { slCarsCountAbout, slRecentSuggestList, slSuggestList } from "./search";
import { slSubsSearch, slSubsSearchHasNew, slSubsSearchPush } from "./subsearch";

let store: AppStore;
const put = (slice: SliceName, members: object) => restoreSlices(store, { [slice]: members });

beforeEach(() => {
  store = makeTestStore();
  put("promo", { eventFun: { isWinter: true } });
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ["1", "Предложение"],
  ["3", "Предложения"],
  ["0", "Предложений"],
  ["11", "Предложений"],
  ["abc", ""],
  [-1, ""],
  ["", ""],
  [undefined, ""],
])("%p found cars are called %p", (cars_count, expected) => {
  put("searcher", { cars_count });
  expect(slCarsCountAbout(store.getState())).toBe(expected);
});

test("suggestions: the newest five recent ones, not repeated while nothing is typed; a game behind one text", () => {
  const titles = ["a", "b", "c", "d", "e", "f"];
  put("options", {
    recentHints: Object.fromEntries(titles.map((title, timeAdding) => [title, { title, timeAdding }])),
  });
  put("searcher", { suggestHints: { 4: { title: "f" }, 7: { title: "BMW X5" } }, lastSearchText: "" });
  const state = store.getState();
  expect(slRecentSuggestList(state).map(({ title }) => title)).toEqual(["f", "e", "d", "c", "b"]);
  expect(slRecentSuggestList(state)).toBe(slRecentSuggestList(state));
  expect(slSuggestList(state)).toEqual([{ id: "7", title: "BMW X5" }]);
  put("searcher", { lastSearchText: "b" });
  expect(slSuggestList(store.getState())).toHaveLength(2);

  store = makeTestStore();
  put("dev", { isDemoMode: false });
  put("searcher", { suggestHints: {}, lastSearchText: "780" });
  expect(slSuggestList(store.getState())).toEqual([{ id: "1", title: "2048" }]);
  jest.replaceProperty(Platform, "platformType", "ios");
  put("dev", { isDemoMode: true });
  expect(slSuggestList(store.getState())).toEqual([]);
});

test("saved searches: oldest change first; whether there is anything new in them", () => {
  put("searchsub", { subs: { 1: { id: 1, updated_at: "2026-02-01" }, 2: { id: 2, updated_at: "2026-01-01" } } });
  expect(slSubsSearch(store.getState())).toMatchObject([
    { id: 2, title: "", numOfNewAds: 0 },
    { id: 1, title: "", numOfNewAds: 0 },
  ]);
  expect(slSubsSearchHasNew(store.getState())).toBe(false);
  put("searchsub", { subs: { 3: { id: 3, unread_count: 2 } } });
  expect(slSubsSearchHasNew(store.getState())).toBe(true);
});

test("how often to tell about new cars is the server's choice, when it offers any", () => {
  put("dictionaries", { constantsSupport: { "subsearch.push": { value: { items: [] } } } });
  expect(slSubsSearchPush(store.getState())).toMatchObject({ items: { length: 4 }, defaultKey: "once_a_day" });
  const items = [{ key: "monthly", text: "1 раз в месяц" }];
  put("dictionaries", { constantsSupport: { "subsearch.push": { value: { items, defaultKey: "monthly" } } } });
  expect(slSubsSearchPush(store.getState())).toEqual({ items, defaultKey: "monthly" });
});

test("screens see every update of the configuration; winter rests while a story is open", () => {
  jest.replaceProperty(Config, "config", structuredClone(Config.config));
  const update = () => store.dispatch({ type: CONFIG_UPDATE, payload: { config: structuredClone(Config.config) } });
  update();
  const before = slConfig(store.getState());
  expect(slConfig(store.getState())).toBe(before);
  Config.config.boolean.isSubsearch = !before.boolean.isSubsearch;
  Config.config.easter.isWinter = true;
  update();
  update();
  expect(slConfig(store.getState())).toMatchObject({
    boolean: { isSubsearch: !before.boolean.isSubsearch },
    easter: { isWinter: true },
  });
  put("promo", { eventFun: { isWinter: false } });
  expect(slConfig(store.getState()).easter.isWinter).toBe(false);
});
