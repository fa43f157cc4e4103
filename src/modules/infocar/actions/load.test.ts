import { CANCELLED } from "@/api";
import { AD_LIST_OPEN_INFO_CAR } from "@/modules/adList/types";
import { FAVORITES_OPEN_CAR } from "@/modules/favorites/types";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { Navigation } from "@/services/Navigation";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { createRandom } from "../../../../server/data/random";
import { slCardState } from "../shown";
import { INFOCAR_CHANGE_CREDIT_PAYMENT, INFOCAR_OPEN_FROM_DEEPLINK } from "../types";
import { infocarActions } from "./index";

let store: AppStore;
let requests: ReturnType<typeof holdRequests>;
const take = (name: string) => requests.take(name);

beforeEach(() => {
  store = makeTestStore();
  requests = holdRequests();
});

const car = (uuid: string, more = {}) => ({ id: uuid.charCodeAt(0), uuid, videos: [], city_id: 5, ...more });
const tariff = (to_name: string) => ({ from: 5, to: 6, from_name: "", to_name, days: 3, price: 9 });
const load = () => void store.dispatch(infocarActions.onLoadInfo({}, getMethods()));
const open = (idCar: string) => {
  store.dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar } });
  load();
};
/** What the user sees. */
const card = () => {
  const state = store.getState();
  const { openCar, infoSimilarCars } = state.searcher;
  return slCardState(state) === "shown"
    ? [openCar.uuid, ...Object.keys(openCar.delivery ?? {}), ...Object.keys(infoSimilarCars)]
    : slCardState(state);
};

test("a car comes first, then its tariffs, then the cars like it, in one request", async () => {
  open("a");
  expect(card()).toBe("loading");
  await take("getCar").answer({ car: car("a") });
  expect(card()).toEqual(["a"]);
  const tariffs = take("getDeliveryTariffs");
  expect(tariffs.params).toEqual({ from: 5, car_uuid: "a" });
  expect(requests.sent).not.toContain("getSimilarCars");
  await tariffs.answer({ tariffs: [tariff("Москва")] });
  await take("getSimilarCars").answer({ result: ["b", "c"] });
  const similar = take("getCars");
  expect(similar.params).toEqual({ filter: { uuid: ["b", "c"] }, perPage: 2 });
  await similar.answer({ results: [car("b"), car("c")] });
  expect(card()).toEqual(["a", "Москва", "b", "c"]);
});

test("whatever comes late for the car before is dropped", async () => {
  open("a");
  const first = take("getCar");
  open("b");
  await first.answer({ car: car("a") });
  expect(card()).toBe("loading");
  await take("getCar").answer({ car: car("b") });
  const tariffs = take("getDeliveryTariffs");
  open("c");
  await take("getCar").answer({ car: car("c", { city_id: 0 }) });
  await tariffs.answer({ tariffs: [tariff("Москва")] });
  expect(card()).toEqual(["c"]);

  const similar = take("getSimilarCars");
  open("d");
  await take("getCar").answer({ car: car("d", { city_id: 0 }) });
  await similar.answer({ result: ["x"] });
  expect(card()).toEqual(["d"]);
  expect(requests.sent).not.toContain("getCars");
});

test.each([
  ["fails", (call: ReturnType<typeof take>) => call.fail(), "failed"],
  ["is about another car", (call: ReturnType<typeof take>) => call.answer({ car: car("x") }), "failed"],
  ["is that there is no such car", (call: ReturnType<typeof take>) => call.fail({ ok: false, status: 404 }), "missing"],
])("when the answer %s, the card says so, and another car never stands there", async (_what, end, said) => {
  open("a");
  await take("getCar").answer({ car: car("a") });
  store.dispatch({ type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { uuid: "b" } });
  load();
  await end(take("getCar"));
  expect(card()).toBe(said);
  load();
  expect(card()).toBe("loading");
  await take("getCar").answer({ car: car("b") });
  expect(card()).toEqual(["b"]);
});

test("a link may write the id in small letters", async () => {
  store.dispatch({ type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { uuid: "ab-1" } });
  load();
  await take("getCar").answer({ car: car("AB-1") });
  expect(card()).toEqual(["AB-1"]);
});

test("a failure of the older load leaves the newer one alone", async () => {
  open("a");
  const first = take("getCar");
  load();
  await first.fail();
  expect(card()).toBe("loading");
  await take("getCar").answer({ car: car("a") });
  expect(card()).toEqual(["a"]);
});

test("a car that was put in place of the open one, for a credit, stays there", async () => {
  open("a");
  store.dispatch({ type: "Listcar/LISTCAR_OPEN_CAR_CREDIT", payload: { car: car("b") } });
  await take("getCar").answer({ car: car("a") });
  expect(store.getState().searcher.openCar.uuid).toBe("b");
});

test("the monthly payment of one car isn't that of the next", async () => {
  const payment = () => store.getState().credit.carCreditCalculate.monthPayment;
  const calculate = (monthPayment: number) =>
    store.dispatch(infocarActions.onCreditCarCalculate({ monthPayment }, getMethods()));
  jest.useFakeTimers();
  store.dispatch({ type: FAVORITES_OPEN_CAR, payload: { idCar: "a" } });
  for (const sum of [1, 2, 3]) calculate(sum);
  jest.advanceTimersByTime(100);
  expect(payment()).toBe(3);
  calculate(4);
  open("b");
  jest.advanceTimersByTime(100);
  expect(payment()).toBeUndefined();
  store.dispatch({ type: INFOCAR_CHANGE_CREDIT_PAYMENT, payload: { monthPayment: 5 } });
  expect(payment()).toBe(5);
  jest.useRealTimers();
});

test("cars change as fast as fingers go, answers come in any order: nothing of another car is ever shown", async () => {
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("infocar");
  const func = getMethods();
  const random = createRandom(7);
  const link = (ending: string) => ({ infoUrl: { url: "", ending, parameters: {}, isInApp: false } });
  const ways: ((uuid: string) => void)[] = [
    open,
    (uuid) => void store.dispatch(infocarActions.onInitDeeplink(link(uuid), func)),
    (idCar) => void store.dispatch(infocarActions.onOpenCarSimilar({ idCar }, func)),
    (uuid) => {
      store.dispatch({ type: AD_LIST_OPEN_INFO_CAR, payload: { uuid, car_id: uuid.charCodeAt(0) } });
      void store.dispatch(infocarActions.onLoadAdInfo({ uuid, car_id: uuid.charCodeAt(0) }, func));
    },
  ];
  const answers: Record<string, (params: { uuid?: string; car_uuid?: string; filter?: object }) => object> = {
    getDictionaryList: () => ({}),
    getCar: ({ uuid = "" }) => ({ car: car(uuid) }),
    adGetCar: () => ({ car: {} }),
    getDeliveryTariffs: ({ car_uuid }) => ({ tariffs: [tariff(`${car_uuid}-town`)] }),
    getSimilarCars: ({ uuid }) => ({ result: [`${uuid}-like`] }),
    getCars: ({ filter }) => ({
      results: Object.values(filter ?? {})
        .flat()
        .map((uuid) => car(uuid)),
    }),
    getPartners: () => ({ items: [] }),
  };
  const answerOne = async () => {
    const request = random.pick(requests.waiting);
    requests.waiting.splice(requests.waiting.indexOf(request), 1);
    if (random.chance(0.2)) await request.fail(random.pick([CANCELLED, { ok: false, status: 500 }]));
    else await request.answer(answers[request.name](request.params));
  };
  let shown = 0;
  const check = () => {
    const seen = card();
    if (typeof seen === "string") return;
    shown += 1;
    const { openCarId } = store.getState().searcher;
    expect(seen.filter((part) => !part?.startsWith(openCarId))).toEqual([]);
  };
  for (let step = 0; step < 600; step += 1) {
    if (requests.waiting.length === 0 || random.chance(0.3)) random.pick(ways)(random.pick(["a", "b", "c"]));
    else await answerOne();
    check();
  }
  while (requests.waiting.length > 0) await answerOne();
  expect(card()).not.toBe("loading");
  expect(shown).toBeGreaterThan(50);
});
