import { act, fireEvent, render, screen } from "@testing-library/react";
import { RestV2 } from "@/api";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import { infocarActions } from "./actions";
import { InfocarScreen } from "./InfocarScreen";
import { INFOCAR_LOAD_INFO_FAILD, INFOCAR_LOAD_INFO_SUCCESS, INFOCAR_OPEN_FROM_DEEPLINK } from "./types";

const car = { id: 1, uuid: "a", title: "Лада", price: 1_000_000, is_published: true };
/** The test page lays nothing out. */
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
const asked: [name: string, params: unknown][] = [];
const called: string[] = [];

beforeEach(() => {
  asked.length = 0;
  called.length = 0;
  // No answer comes, so that the card stays as the test has set it.
  const request = (name: string, { tokens: _tokens, ...params }: { tokens?: unknown }) => {
    if (/car$/i.test(name)) asked.push([name, params]);
    return new Promise(() => {});
  };
  jest.spyOn(RestV2, "request").mockImplementation(request as typeof RestV2.request);
  registerGroupMethods("infocar", {
    ...infocarActions,
    onCallSupport:
      ({ phone }: { phone: string }) =>
      async () =>
        void called.push(phone),
  });
});
afterEach(() => jest.restoreAllMocks());

/** The card once its first request has gone out. `openCar` is what the store holds. */
async function open(openCar: object, properties: object = {}, openCarId = "a") {
  const store = makeTestStore();
  restoreSlices(store, { searcher: { openCar, openCarId }, credit: { carCreditCalculate: { monthPayment: 5 } } });
  const view = render(
    <StoreProvider store={store}>
      <InfocarScreen componentId="infocar" {...properties} />
    </StoreProvider>,
  );
  await act(async () => {});
  const show = () =>
    act(() => void store.dispatch({ type: INFOCAR_LOAD_INFO_SUCCESS, payload: { car: openCar, id: openCarId } }));
  return { ...view, store, show };
}
const buttons = () =>
  screen.getAllByRole("button").map((button) => button.getAttribute("aria-label") ?? button.textContent);

test("of the former car nothing is seen; a load that failed can be tried again", async () => {
  const { store, unmount } = await open({ ...car, uuid: "b" });
  expect([screen.queryByText("Лада"), buttons()]).toEqual([null, ["Закрыть"]]);
  act(() => void store.dispatch({ type: INFOCAR_LOAD_INFO_FAILD }));
  expect(buttons()).toEqual(["Закрыть", "Повторить"]);
  await act(async () => fireEvent.click(screen.getByText("Повторить")));
  expect(asked).toEqual([
    ["getCar", { uuid: "a" }],
    ["getCar", { uuid: "a" }],
  ]);
  unmount();
  expect(store.getState().credit.carCreditCalculate.monthPayment).toBeUndefined();
});

test("what a list has told of a car is read while it loads, and gives way to what the server says", async () => {
  const { store } = await open({});
  const show = (targetCar: object) =>
    act(async () => void store.dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar: "a", targetCar } }));
  // A chat opens the car of a message also before it has come.
  await show({});
  expect(screen.queryByText(/снято с публикации/)).toBeNull();
  // A list doesn't say of every car that it is on the market.
  await show({ uuid: "a", title: "Лада", price: 900_000 });
  expect(screen.queryByText(/снято с публикации/)).toBeNull();
  expect([screen.queryByText("900 000 ₽"), screen.queryByText("Характеристики")]).toEqual([expect.anything(), null]);
  act(() => void store.dispatch({ type: INFOCAR_LOAD_INFO_SUCCESS, payload: { car, id: "a" } }));
  expect([screen.queryByText("900 000 ₽"), screen.queryByText("Характеристики")]).toEqual([null, expect.anything()]);
});

test("an own ad is loaded as such, unless a link has put another car in its place", async () => {
  const ad = { modification: "ad", uuid: "a", car_id: 7 };
  await open({}, ad);
  await open({}, ad, "b");
  expect(asked).toEqual([
    ["adGetCar", { car_id: 7 }],
    ["getCar", { uuid: "b" }],
  ]);
});

test("a car that a link has put on the open card is loaded", async () => {
  const { store, show } = await open(car);
  show();
  const link = { type: INFOCAR_OPEN_FROM_DEEPLINK, payload: { uuid: "b" } } as const;
  await act(async () => void store.dispatch(link));
  expect(asked.slice(1)).toEqual([["getCar", { uuid: "b" }]]);
});

const phone = { legal_entity: { contact: { phone: "7800" } } };
const blocked = { isAd: true, is_published: false, moderation_status: "done", last_review_result: "blocked" };

test.each<[what: string, openCar: object, offered: string[]]>([
  ["a car", {}, ["В избранное", "Поделиться", "Написать"]],
  ["a dealer's car", phone, ["В избранное", "Поделиться", "Позвонить", "Написать"]],
  ["a car that was sold", { ...phone, is_published: false }, ["В избранное"]],
  ["the user's own ad", { isAd: true }, ["Поделиться", "Действия с объявлением", "Редактировать"]],
  ["a blocked ad", blocked, ["Действия с объявлением"]],
])("%s offers what can be done with it", async (_what, openCar, offered) => {
  // It goes by the car, not by the way in which the card was opened.
  const { show } = await open(
    { ...car, loan_offer: { min_monthly_payment: 5 }, ...openCar },
    { modification: "ad", uuid: "c", car_id: 7 },
  );
  show();
  const known = ["В избранное", "Поделиться", "Действия с объявлением", "Позвонить", "Написать", "Редактировать"];
  expect(buttons().filter((name) => known.includes(name ?? ""))).toEqual(offered);
  // Nobody lends money for what can't be bought.
  expect(screen.queryAllByText("от 5 ₽/мес")).toHaveLength(offered.includes("Написать") ? 1 : 0);
});

test("the seller of the car is called", async () => {
  const { show } = await open({ ...car, ...phone });
  show();
  fireEvent.click(screen.getByText("Позвонить"));
  expect(called).toEqual(["+7800"]);
});
