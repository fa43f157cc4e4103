import { RestV2 } from "@/api";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Firebase } from "@/services/Firebase";
import { Platform } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore, PlainAction } from "@/store/types";
import {
  SEARCH_LOAD_PROMO_SUCCESS,
  SEARCH_LOAD_SHELF_FAILED,
  SEARCH_OPEN_LIST_CAR,
  SEARCH_RESET_FILTER_REGION,
  SEARCH_SET_FILTER_REGION,
} from "../types";
import { searchActions } from ".";

const request = jest.spyOn(RestV2, "request");
let store: AppStore;
let passed: PlainAction[];
const func = getMethods();
const payloadOf = (type: string) => passed.findLast((action) => action.type === type)?.payload;
const settle = () => new Promise((resolve) => setTimeout(resolve, 0));

beforeEach(() => {
  request.mockReset();
  passed = [];
  store = makeTestStore({ analytics: (action) => void passed.push(action) });
  jest.spyOn(RestV2, "refresh").mockResolvedValue();
});

test("a failing shelf is asked for six times; a later success ends that, with the active services only", async () => {
  request.mockRejectedValue(new Error("offline"));
  await store.dispatch(searchActions.onLoadShelf({}, func));
  await settle();
  expect(request).toHaveBeenCalledTimes(6);
  expect(passed.at(-1)?.type).toBe(SEARCH_LOAD_SHELF_FAILED);

  const service = { id: 1, alias: "osago", title: "ОСАГО", titleColor: "", icon: { url: "" }, isActive: true };
  request.mockRejectedValueOnce(new Error("offline")).mockResolvedValueOnce([
    { id: 7, alias: "", title: "Купить", services: [service, { ...service, id: 2, isActive: false }] },
    { id: 8, alias: "sell", title: "Продать", services: [] },
  ]);
  await store.dispatch(searchActions.onLoadShelf({}, func));
  await settle();
  expect(store.getState().dictionaries.shelfItems).toMatchObject([
    { alias: "7", services: [{ id: 1, titleColor: undefined, icon: undefined }] },
    { alias: "sell", services: [] },
  ]);
});

const cars = { total: 1, results: [] };

test("cars that could not be loaded are asked for again, ever less often, until there are some", async () => {
  jest.useFakeTimers();
  request.mockRejectedValue(new Error("offline"));
  await store.dispatch(searchActions.onLoadCompilations({}, func));
  await jest.advanceTimersByTimeAsync(16_000);
  expect(request).toHaveBeenCalledTimes(3);
  request.mockResolvedValue({ selections: [{ filter: {}, cars }] });
  await jest.advanceTimersByTimeAsync(600_000);
  expect(request).toHaveBeenCalledTimes(4);

  request.mockRejectedValue(new Error("offline"));
  await store.dispatch(searchActions.onLoadCompilations({}, func));
  await jest.advanceTimersByTimeAsync(600_000);
  expect(request).toHaveBeenCalledTimes(5);
  jest.useRealTimers();
});

test.each([
  [{ price_from: 0, is_new: false, catalog: [] }, { is_new: false }],
  [{ wheel_code: "", city_id: null, color_code: [] }, { color_code: [] }],
  [{ catalog: [{ brand_id: 3, model_id: [], folder_id: null }] }, { catalog: [{ brand_id: 3 }] }],
])("of a compilation's filter %j only %j restricts anything", async (filter, cleaned) => {
  request.mockResolvedValue({
    selections: [
      { filter: { name: "a", filter }, cars },
      { filter: { name: "b" }, cars },
    ],
  });
  await store.dispatch(searchActions.onLoadCompilations({}, func));
  expect(store.getState().dictionaries.compilations).toEqual([
    { filter: { name: "a", filter: cleaned }, cars },
    { filter: { name: "b" }, cars },
  ]);
});

test("the list of cars gets the brands in their order, and empty lists as they are", async () => {
  const catalog = Object.freeze([{ brand_id: 19 }, { brand_id: 3 }]);
  const filter = { price_to: 0, city_id: [], catalog };
  await store.dispatch(searchActions.onOpenCompilation({ filter, eventName: "new", promoModal: "spring" }, func));
  expect(payloadOf(SEARCH_OPEN_LIST_CAR)).toEqual({
    filter: { city_id: [], catalog: [{ brand_id: 3 }, { brand_id: 19 }] },
    filterSetId: "new",
    currentOpenModalInListCars: "spring",
  });
});

test.each([
  [{ appVersion: "9.5.0" }, true],
  [{ appVersion: "10.0.0" }, true],
  [{ appVersion: "10.0.1" }, false],
  [{ appVersion: undefined }, false],
  [{ isActiveApp: false }, false],
  [{ remoteConfig: "isAd" }, false],
  [{ remoteConfig: "unheardOf" }, true],
])("version 10.0.0 of the app keeps a modal with %j: %p", async (rules, isKept) => {
  jest.replaceProperty(Platform, "viewVersion", "10.0.0");
  jest.replaceProperty(Config.config.boolean, "isAd", false);
  const block = { type: "TITLE", isApp: true, group: "BODY", groupValue: { id: "a" } };
  const blocks = [block, { ...block, isApp: false }];
  request.mockResolvedValue({
    modals: [{ id: 1, alias: "a", appVersion: "1.0.0", isActiveApp: true, blocks, ...rules }],
  });
  await store.dispatch(searchActions.onLoadPromo({}, func));
  const shown = { id: 1, alias: "a", blocks: [{ type: "TITLE", groupValue: { id: "a", type: "main" } }] };
  expect(payloadOf(SEARCH_LOAD_PROMO_SUCCESS)).toEqual({ modalsPromo: isKept ? { a: shown } : {} });
});

describe("the search begins around the user's city", () => {
  const location = { id: 5, regionId: 1, name: "Тверь", geo: { lon: 35.9, lat: 56.86 } };
  const around = { regionFilter: { city_id: [5], region_id: [] }, radius: expect.objectContaining({ id: 200 }) };
  const chosen = { regionFilter: { city_id: [9], region_id: [] } };
  const choose = () => store.dispatch({ type: "Filter/FILTER_SET_REGION_USER", payload: chosen });

  test.each([
    ["when there are cars", { total: 3 }, around],
    ["but not without any", { total: 0 }, undefined],
    ["nor when they can't be counted", new Error("offline"), undefined],
  ])("%s", async (_, answer, expected) => {
    request.mockImplementation(async () => {
      if (answer instanceof Error) throw answer;
      return answer;
    });
    await store.dispatch(searchActions.onSetUserLocation({ location }, func));
    expect(payloadOf(SEARCH_SET_FILTER_REGION)).toEqual(expected);
    expect(store.getState().options.currentUserLocation).toBe(location);
  });

  test("unless he has chosen a region, even while the cars are counted", async () => {
    request.mockImplementation(async () => {
      choose();
      return { total: 3 };
    });
    await store.dispatch(searchActions.onSetUserLocation({ location }, func));
    await store.dispatch(searchActions.onSetUserLocation({ location }, func));
    expect(request).toHaveBeenCalledTimes(1);
    expect(store.getState().options.regionFilter).toEqual(chosen.regionFilter);
    store.dispatch({ type: SEARCH_RESET_FILTER_REGION });
    expect(store.getState().options).toMatchObject({ hasSelectRegion: false, regionFilter: { city_id: [] } });
  });
});

test("a link that stands for a push opens what a link may open, and changes nothing", async () => {
  const runAction = jest.fn();
  jest.spyOn(Firebase, "messaging", "get").mockReturnValue(Object.assign(Object.create(null), { runAction }));
  const process = jest.spyOn(Deeplink, "fnProcessingUrl").mockResolvedValue(true);
  const open = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const push = (data: object) => {
    const infoUrl = { url: "", ending: "", parameters: { data }, isInApp: true };
    return store.dispatch(searchActions.onInitDeeplinkPush({ infoUrl }, func));
  };
  const before = store.getState();
  await push({ event_name: "draft_review_finish", car_id: 1, car_uuid: "a/b", review_result: "approved" });
  await push({ event_name: "car_subscription", search_subscription: '{"id":1}' });
  await push({ url: "https://velora.example.evil.org/app/main" });
  expect(open.mock.calls).toEqual([[expect.stringMatching(/\/cars\/all\/a%2Fb$/)]]);
  expect([process.mock.calls, runAction.mock.calls]).toEqual([[], []]);
  expect(store.getState()).toBe(before);

  await push({ url: "https://velora.example/app/main" });
  expect(process).toHaveBeenCalledWith("https://velora.example/app/main", { isInApp: true, isFromOutside: true });
  await push({ topic_key: "42", seq: 7 });
  expect(runAction).toHaveBeenCalledWith({ data: { topic_key: "42", seq: 7 } });
});
