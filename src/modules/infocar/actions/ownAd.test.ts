import { Toast } from "@/library/Toast";
import { adListActions } from "@/modules/adList/actions";
import { AD_LIST_OPEN_INFO_CAR } from "@/modules/adList/types";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore, PlainAction } from "@/store/types";
import { slCardState, slIsOwnAd } from "../shown";
import { INFOCAR_CARS_EDIT_FIELD_RESET, INFOCAR_SHOW_TOAST } from "../types";
import { infocarActions } from "./index";

const { onLoadInfo, onLoadAdInfo, onUnpublishAd, onDeleteAd } = infocarActions;
const func = { ...getMethods(), adList: adListActions };
let store: AppStore;
let passed: PlainAction[];
let requests: ReturnType<typeof holdRequests>;
const take = (name: string) => requests.take(name);
const times = (type: string) => passed.filter((action) => action.type === type).length;

const ad = (car_id: number, more = {}) => ({
  car: {
    car_id,
    data: {
      uuid: `u${car_id}`,
      brand: { id: 1, name: "Лада" },
      city: null,
      option_groups: [{ name: "Комфорт", options: [{ id: 3, name: "Люк" }] }],
    },
    is_published: true,
    moderation_status: "done",
    last_review_result: "approved",
    ...more,
  },
  last_draft: { review_data: { year: { message: "Не тот год" } } },
});

function openAd(car_id: number, uuid?: string) {
  store.dispatch({ type: AD_LIST_OPEN_INFO_CAR, payload: { car_id, uuid } });
  void store.dispatch(onLoadAdInfo({ car_id, uuid }, func));
}
const card = () => {
  const state = store.getState();
  return slCardState(state) === "shown" ? [state.searcher.openCar.id, slIsOwnAd(state)] : slCardState(state);
};

beforeEach(() => {
  passed = [];
  store = makeTestStore({ analytics: (action) => passed.push(action) });
  requests = holdRequests();
});

test("what was never more than a draft has a card, too", async () => {
  openAd(8, "u8");
  await take("adGetCar").answer({ last_draft: {} });
  expect(card()).toEqual([8, true]);
});

test("an own ad stands on the card like an offer, with the state of its review", async () => {
  openAd(7, "u7");
  await take("adGetCar").answer(ad(7));
  expect(card()).toEqual([7, true]);
  const { openCar } = store.getState().searcher;
  expect(openCar).toMatchObject({
    uuid: "u7",
    brand: "Лада",
    is_new: false,
    options: [{ group_name: "Комфорт", values: ["Люк"] }],
    review_data: { year: { message: "Не тот год" } },
  });
  expect(openCar.city).toBeUndefined();

  openAd(7, "u7");
  await take("adGetCar").answer(ad(7));
  expect(store.getState().ad.carsEditField).toEqual({ 7: { status: "published", fields: [] } });
  expect(times(INFOCAR_CARS_EDIT_FIELD_RESET)).toBe(1);
});

test("an ad and an offer that are opened one after the other never change places", async () => {
  store.dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar: "a" } });
  void store.dispatch(onLoadInfo({}, func));
  openAd(7, "u7");
  await take("adGetCar").answer(ad(7));
  await take("getCar").answer({ car: { id: 1, uuid: "a", videos: [] } });
  expect(card()).toEqual([7, true]);

  // Drafts have no uuid.
  openAd(8);
  store.dispatch({ type: AD_LIST_OPEN_INFO_CAR, payload: { car_id: 9 } });
  await take("adGetCar").answer(ad(8, { data: {} }));
  expect(card()).not.toEqual([8, true]);
});

test("an ad that a link names by its number alone is found", async () => {
  openAd(7);
  await take("adGetCar").answer(ad(7));
  expect(card()).toEqual([7, true]);
  expect(store.getState().searcher.openCar.uuid).toBe("u7");
});

test("a refresh in the background leaves another car alone", async () => {
  const refresh = (car_id: number) =>
    void store.dispatch(onLoadAdInfo({ car_id, uuid: `u${car_id}`, is_fone: true }, func));
  openAd(7, "u7");
  await take("adGetCar").answer(ad(7));
  refresh(7);
  expect(card()).toEqual([7, true]);
  await take("adGetCar").fail();
  expect(card()).toEqual([7, true]);
  refresh(8);
  expect(requests.sent).toEqual(["adGetCar", "adGetCar"]);
});

test("taking an ad off the market changes the card, then says so; a refusal changes nothing", async () => {
  openAd(7, "u7");
  await take("adGetCar").answer(ad(7));
  const isPublished = () => store.getState().searcher.openCar.is_published;
  const said = () => passed.filter(({ type }) => type === INFOCAR_SHOW_TOAST).map(({ payload }) => payload);

  const unpublish = () => store.dispatch(onUnpublishAd({ id: 7, type: "other", msg: "Продал" }, func));
  void unpublish();
  const refused = take("adUnpublish");
  expect(refused.params).toMatchObject({ car_id: 7, reason_code: "other", message: "Продал" });
  await refused.fail();
  expect(isPublished()).toBe(true);
  expect(said()).toEqual([
    { text: "Не удалось снять объявление с публикации. Попробуйте еще раз.", color: expect.any(String) },
  ]);
  void unpublish();
  await take("adUnpublish").answer();
  expect(isPublished()).toBe(false);
  expect(said().at(-1)).toEqual({ text: "Объявление снято с публикации" });
});

test("a deleted ad leaves the list; its card closes, but not that of another car", async () => {
  const closed = () => times("Adlist/AD_LIST_CLOSE_INFO_AD");
  const ask = jest.spyOn(Toast, "alert").mockImplementation();
  restoreSlices(store, { ad: { cars: { 7: { car_id: 7 }, 8: { car_id: 8 } } } });
  openAd(7, "u7");
  await take("adGetCar").answer(ad(7));
  for (const id of [8, 7]) {
    jest.useFakeTimers();
    void store.dispatch(onDeleteAd({ id }, func));
    await jest.advanceTimersByTimeAsync(800);
    jest.useRealTimers();
    ask.mock.lastCall?.[0].buttons?.find(({ style }) => style === "destructive")?.onPress?.();
    await take("adDeleteCar").answer();
    expect(closed()).toBe(id === 7 ? 1 : 0);
  }
  expect(store.getState().ad.cars).toEqual({});
});
