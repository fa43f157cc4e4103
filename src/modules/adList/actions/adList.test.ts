import { CANCELLED } from "@/api";
import { Toast } from "@/library/Toast";
import { INFOCAR_SHOW_TOAST } from "@/modules/infocar/types";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { Config } from "@/services/Config";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore, PlainAction } from "@/store/types";
import { slAds } from "../selectors";
import {
  AD_LIST_DELETE_CAR_SUCCESS,
  AD_LIST_INIT_DEEPLINK,
  AD_LIST_OPEN_AD_EDIT,
  AD_LIST_OPEN_INFO_CAR,
} from "../types";
import { adListActions as ads } from ".";

const func = getMethods();
let store: AppStore;
let seen: PlainAction[];
let requests: ReturnType<typeof holdRequests>;
const shown = () => slAds(store.getState()).map(({ id }) => id);
const price = (id: number) => store.getState().ad.cars[id]?.data?.price;

beforeEach(() => {
  seen = [];
  store = makeTestStore({ analytics: (action) => seen.push(action) });
  restoreSlices(store, { options: { isAuth: true } });
  requests = holdRequests();
});

afterEach(() => jest.restoreAllMocks());

/** The server's ads from one id down to another. */
const from = (first: number, last: number) =>
  Array.from({ length: first - last + 1 }, (_, place) => ({ car_id: first - place, data: { price: 1 } }));
async function answer(cars: object[], total_count = 25) {
  const { params, answer: send } = requests.take("adGetCars");
  await send({ cars, total_count });
  return params.page;
}

test("the list grows page by page in the server's order, also after an ad has gone", async () => {
  void store.dispatch(ads.onLoadAdsInit({}, func));
  expect(await answer(from(125, 116))).toBe(1);
  store.dispatch({ type: AD_LIST_DELETE_CAR_SUCCESS, payload: { id: 120 } });
  const left = from(125, 101).filter(({ car_id }) => car_id !== 120);
  for (const [page, start] of [
    [1, 0],
    [2, 10],
    [3, 20],
  ]) {
    void store.dispatch(ads.onLoadAds({}, func));
    // The end of the list is reported more than once.
    void store.dispatch(ads.onLoadAds({}, func));
    expect(requests.waiting).toHaveLength(1);
    expect(await answer(left.slice(start, start + 10), 24)).toBe(page);
  }
  expect(shown()).toEqual(left.map(({ car_id }) => car_id));
  void store.dispatch(ads.onLoadAds({}, func));
  expect(requests.waiting).toEqual([]);
});

test("a page that a login's end has cost is loaded after the next one", async () => {
  void store.dispatch(ads.onLoadAdsInit({}, func));
  await answer(from(125, 116));
  void store.dispatch(ads.onLoadAds({}, func));
  const lost = requests.take("adGetCars");
  store.dispatch({ type: PROFILE_LOGOUT });
  store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS });
  void store.dispatch(ads.onLoadAdsInit({}, func));
  await answer(from(125, 116));
  await lost.fail(CANCELLED);
  void store.dispatch(ads.onLoadAds({}, func));
  expect(await answer(from(115, 106))).toBe(2);
});

test.each([
  ["without a user", false, true],
  ["where selling is switched off", true, false],
])("%s nobody is asked", (_case, isAuth, isAd) => {
  jest.replaceProperty(Config.config.boolean, "isAd", isAd);
  restoreSlices(store, { ad: { total_count: 5 }, options: { isAuth } });
  void store.dispatch(ads.onLoadAdsInit({}, func));
  void store.dispatch(ads.onLoadAds({}, func));
  void store.dispatch(ads.onUpdateAd({ carId: 1 }, func));
  expect(requests.sent).toEqual([]);
});

test("what the user did while the list was on its way is kept", async () => {
  const message = "Срочно";
  const known = from(3, 1).map(({ car_id, data }) => [car_id, { car_id, data: { ...data, message } }]);
  restoreSlices(store, { ad: { cars: Object.fromEntries(known) } });
  void store.dispatch(ads.onLoadAdsInit({ isFon: true }, func));
  const { cars } = store.getState().ad;
  restoreSlices(store, { ad: { cars: { ...cars, 2: { ...cars[2], data: { price: 5 } } } } });
  store.dispatch({ type: AD_LIST_DELETE_CAR_SUCCESS, payload: { id: 1 } });
  await answer(from(3, 1).map((ad) => ({ ...ad, data: { price: 9 } })));
  expect([3, 2, 1].map(price)).toEqual([9, 5, undefined]);
  // What he wrote to the moderators isn't in the list.
  expect(store.getState().ad.cars[3].data).toEqual({ price: 9, message });
});

test.each([
  ["", AD_LIST_INIT_DEEPLINK, undefined],
  ["all", AD_LIST_INIT_DEEPLINK, undefined],
  ["7", AD_LIST_OPEN_INFO_CAR, { car_id: 7, uuid: "u7" }],
])("a link that ends with %j", async (ending, type, payload) => {
  restoreSlices(store, { ad: { cars: { 7: { car_id: 7, data: { uuid: "u7" } } } } });
  await store.dispatch(ads.onInitDeeplink({ infoUrl: { url: "", ending, parameters: {}, isInApp: false } }, func));
  expect(seen.at(-1)).toEqual({ type, payload });
});

test("a command that comes to nothing says so", async () => {
  const ask = jest.spyOn(Toast, "alert").mockImplementation();
  restoreSlices(store, { ad: { cars: { 7: { car_id: 7 } } } });
  void store.dispatch(ads.onUnpublishAd({ id: 7, type: "sold" }, func));
  void store.dispatch(ads.onSendModeration({ id: 7 }, func));
  await store.dispatch(ads.onDeleteAd({ id: 7 }, func));
  ask.mock.lastCall?.[0].buttons?.[0]?.onPress?.();
  for (const name of ["adUnpublish", "adPublish", "adDeleteCar"]) {
    await requests.take(name).fail();
    expect(seen.at(-1)).toMatchObject({
      type: INFOCAR_SHOW_TOAST,
      payload: { text: expect.stringMatching(/^Не удалось/) },
    });
  }
  expect(shown()).toEqual([7]);
  // The answer to the first press was lost, or another device has deleted it.
  ask.mock.lastCall?.[0].buttons?.[0]?.onPress?.();
  await requests.take("adDeleteCar").fail({ ok: false, status: 404, data: { errors: [{ code: "AdNotFound" }] } });
  expect(shown()).toEqual([]);
});

test("an ad to which the list hasn't come is loaded for its editor", async () => {
  const edit = () => store.dispatch(ads.onOpenEditForm({ id: 7 }, func));
  holdRequests({ adGetCar: () => Promise.reject({ ok: false, status: 500 }) });
  await edit();
  expect(seen.at(-1)?.type).toBe(INFOCAR_SHOW_TOAST);
  holdRequests({ adGetCar: () => ({ car: {}, last_draft: { car_data: { price: 9 } } }) });
  await edit();
  expect(seen.at(-1)).toMatchObject({ type: AD_LIST_OPEN_AD_EDIT, payload: { targetAd: { data: { price: 9 } } } });
});

test("an ad that is loaded anew keeps its place in the list", async () => {
  const cars = Object.fromEntries(from(3, 1).map((ad, order) => [ad.car_id, { ...ad, order }]));
  restoreSlices(store, { ad: { cars } });
  holdRequests({ adGetCar: () => ({ car: {}, last_draft: { car_data: { price: 9 } } }) });
  await store.dispatch(ads.onUpdateAd({ carId: 1 }, func));
  expect([shown(), price(1)]).toEqual([[3, 2, 1], 9]);
});
