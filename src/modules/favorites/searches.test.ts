import { RestV2, type SearchSubscription, type ServerFilter } from "@/api";
import { Toast } from "@/library/Toast";
import { FILTER_SET_PARAMS } from "@/modules/filter/types";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { slSavedSearch } from "@/store/selectors/subsearch";
import type { AppStore } from "@/store/types";
import { favoritesActions } from "./actions";

const { onFavoritesSearcSub, getSearchSubs, onReadSearchSub, saveSearchSub, updateSearchSub, delSearchSub } =
  favoritesActions;
const request = jest.spyOn(RestV2, "request");
const names = () => request.mock.calls.map(([name]) => name);
const notice = jest.fn();
const sub = (id: number, search_filter: ServerFilter): SearchSubscription => ({ id, search_filter });

let store: AppStore;
let server: SearchSubscription[];
const slice = () => store.getState().searchsub;
const toggle = (filter?: ServerFilter) =>
  store.dispatch(onFavoritesSearcSub({ filter, onResolve: notice, label: "x" }, getMethods()));

beforeEach(async () => {
  store = makeTestStore();
  RestV2.isOnline = true;
  notice.mockReset();
  server = [sub(1, { price_to: 5, city_id: [], use_calculated_price: true }), sub(2, { rental_car: "rental_only" })];
  request.mockReset().mockImplementation((async (
    name: string,
    params: { id?: number; search_filter?: object } = {},
  ) => {
    await undefined;
    if (name === "getSearchSubs") return { search_subscriptions: [...server] };
    if (name === "getSearchSubTitle") return { title: "Все" };
    if (name === "deleteSearchSub") server = server.filter(({ id }) => id !== params.id);
    if (name !== "addSearchSub") return {};
    const saved = sub(server.length + 10, { ...params.search_filter, use_calculated_price: true });
    server = [...server, saved];
    return { search_subscription: saved };
  }) as never);
  restoreSlices(store, { options: { isAuth: true }, user: { id: 7 } });
  await store.dispatch(getSearchSubs({}, getMethods()));
  request.mockClear();
});

test("the button deletes the search that is equal to the one on the screen, and no other", async () => {
  const isSaved = (filter: ServerFilter) => slSavedSearch(store.getState(), filter) !== undefined;
  expect([isSaved({ price_to: 5, region_id: [], price_from: 0 }), isSaved({ price_to: 6 })]).toEqual([true, false]);
  await toggle({ price_to: 6 });
  expect(names()).toEqual(["getSearchSubTitle", "getSearchSubs", "addSearchSub"]);
  expect(notice).toHaveBeenCalledWith(expect.objectContaining({ action: expect.any(Function) }));
  await store.dispatch(delSearchSub({ id: 1 }, getMethods()));
  expect([isSaved({ price_to: 5 }), isSaved({ price_to: 6 })]).toEqual([false, true]);
  await toggle({ price_to: 6 });
  expect(slice()).toEqual({ subs: {} });
});

test("the server may write a brand of a saved search in another way", async () => {
  const isSaved = (filter: ServerFilter) => slSavedSearch(store.getState(), filter) !== undefined;
  const entries = [
    { brand_id: 1, mode: "include" },
    { brand_id: 2, model_id: [21], mode: "exclude" },
  ];
  server = [
    sub(3, { use_calculated_price: true, catalog: [{ brand_id: 1, model_id: [], folder_id: [] }, entries[1]] }),
  ];
  await store.dispatch(getSearchSubs({}, getMethods()));
  expect([isSaved({ catalog: entries }), isSaved({ catalog: [entries[0]] })]).toEqual([true, false]);
  expect([isSaved({ catalog: [{ brand_id: 1, mode: "exclude" }, entries[1]] }), isSaved({})]).toEqual([false, false]);
});

test("a search that was saved on another device is neither saved twice nor deleted", async () => {
  server = [...server, sub(3, { price_to: 7, use_calculated_price: true })];
  await toggle({ price_to: 7 });
  expect([names(), Object.keys(slice().subs)]).toEqual([
    ["getSearchSubTitle", "getSearchSubs"],
    ["1", "3"],
  ]);
});

test("a search that was deleted on another device is gone here, too, once it is to be deleted", async () => {
  server = [];
  request.mockRejectedValueOnce({ status: 404 });
  await toggle({ price_to: 5 });
  expect([slice().subs, notice.mock.calls]).toEqual([{}, [[{ text: "Поиск удален из Избранного" }]]]);
});

test("a search whose saving lost only the answer is saved all the same", async () => {
  const serve = request.getMockImplementation();
  request.mockImplementation(async (name, params) => {
    const answer = await serve?.(name, params);
    if (name === "addSearchSub") throw { status: "inFetchException" };
    return answer as never;
  });
  await toggle({ price_to: 6 });
  expect(notice).toHaveBeenCalledWith(expect.objectContaining({ action: expect.any(Function) }));
  expect(Object.keys(slice().subs)).toHaveLength(2);
});

test("a search that was seen isn't new again when the list comes that was asked for before", async () => {
  let answer: (list: object) => void = () => {};
  const list = new Promise((resolve) => {
    answer = resolve;
  });
  request.mockReturnValueOnce(list as never);
  const loading = store.dispatch(getSearchSubs({}, getMethods()));
  await store.dispatch(onReadSearchSub({ id: 1 }, getMethods()));
  answer({ search_subscriptions: [{ ...sub(1, {}), unread_count: 3 }] });
  await loading;
  expect(slice().subs[1].unread_count ?? 0).toBe(0);
});

test("quick presses leave one search or none, never two", async () => {
  store.dispatch({ type: FILTER_SET_PARAMS, payload: { filter: { is_new: true } } });
  await Promise.all([toggle(), toggle(), toggle()]);
  expect(server.filter(({ search_filter }) => search_filter?.is_new)).toHaveLength(1);
});

test.each([
  ["online", true],
  ["offline by then", false],
])("a search that could be neither saved, changed nor deleted says so: %s", async (_, isOnline) => {
  const tell = jest.spyOn(Toast, "short").mockReset().mockImplementation();
  RestV2.isOnline = isOnline;
  request.mockImplementation(async (name) => {
    // Without a network a new request waits.
    if (name === "getSearchSubs" && !isOnline) await new Promise(() => {});
    throw { status: 500 };
  });
  await store.dispatch(saveSearchSub({ title: "a", notify_type: "never", filter: { price_to: 6 } }, getMethods()));
  await store.dispatch(updateSearchSub({ id: 1, title: "a", notify_type: "never" }, getMethods()));
  await store.dispatch(delSearchSub({ id: 1 }, getMethods()));
  expect(tell.mock.calls.map(([text]) => text)).toEqual([
    "Не удалось сохранить поиск. Попробуйте ещё раз",
    "Не удалось изменить поиск. Попробуйте ещё раз",
    "Не удалось удалить поиск. Попробуйте ещё раз",
  ]);
  expect([notice.mock.calls, Object.keys(slice().subs)]).toEqual([[], ["1"]]);
});

test("a guest signs in first; then his search is saved, or stays so", async () => {
  const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue(undefined as never);
  restoreSlices(store, { options: { isAuth: false }, searchsub: { subs: {} } });
  await toggle({ price_to: 5 });
  await toggle({ price_to: 9 });
  expect([names(), onLinking.mock.calls.length]).toEqual([[], 2]);
  restoreSlices(store, { options: { isAuth: true } });
  await store.dispatch(getMethods().kavoid.runActionForSuccessAuth({}, getMethods()));
  for (let turn = 0; turn < 100; turn += 1) await undefined;
  expect(names().filter((name) => name === "addSearchSub" || name === "deleteSearchSub")).toEqual(["addSearchSub"]);
  expect(server.map(({ search_filter }) => search_filter?.price_to)).toEqual([5, undefined, 9]);
});
