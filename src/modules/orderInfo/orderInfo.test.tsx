import { act, fireEvent, render, screen } from "@testing-library/react";
import { RestV2 } from "@/api";
import { Toast } from "@/library/Toast";
import { ENTER_NAME_OPEN, ENTER_NAME_SET_USER_INFO } from "@/modules/entername/types";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { queryClient } from "@/services/queries";
import { makeTestStore } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import type { UserRecord } from "@/store/slices";
import type { AppStore, PlainAction } from "@/store/types";
import { orderInfoActions } from "./actions";
import { OrderInfoScreen } from "./OrderInfoScreen";
import { slOrderInfo } from "./selectors";
import { ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS, ORDER_INFO_OPEN, type ShortOrderInfo } from "./types";

const func = getMethods();
const ORDER = { serviceAlias: "deal", serviceDescription: "Сделка", sum: 5900, carInfo: { brand: "Kia" } };
const PAGE = "https://pay.example/1";

interface Call {
  name: string;
  orderId?: unknown;
  answer(value: object): void;
  fail(code?: string): void;
}
/** The calls that the server hasn't answered yet, and how many of each kind there were. */
let held: Call[];
let counts: Record<string, number>;
let isOpen: boolean;
let sent: PlainAction[];
const opened = jest.spyOn(Deeplink, "openLink");
const toast = jest.spyOn(Toast, "short");

const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
async function take(name: string): Promise<Call> {
  await pass();
  const place = held.findIndex((call) => call.name === name);
  if (place < 0) throw new Error(`Nobody asks for ${name}`);
  return held.splice(place, 1)[0];
}
const answer = async (name: string, value: object) => {
  (await take(name)).answer(value);
  await pass();
};
const fail = async (name: string, code?: string) => {
  (await take(name)).fail(code);
  await pass();
};

beforeEach(() => {
  jest.useFakeTimers();
  held = [];
  counts = {};
  isOpen = true;
  sent = [];
  opened.mockReset().mockResolvedValue();
  toast.mockReset();
  jest.spyOn(Navigation, "getOpening").mockImplementation(() => (isOpen ? "orderInfo:1" : undefined));
  const request = (name: string, params: { orderId?: unknown } = {}) =>
    new Promise((resolve, reject) => {
      counts[name] = (counts[name] ?? 0) + 1;
      const refuse = (code?: string) => reject({ ok: false, status: 400, data: code && { errors: [{ code }] } });
      held.push({ name, orderId: params.orderId, answer: resolve, fail: refuse });
    });
  jest.spyOn(RestV2, "request").mockImplementation(request as typeof RestV2.request);
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

const signIn = (store: AppStore, user: UserRecord) =>
  act(() => {
    store.dispatch({ type: KAVOID_STEP_TWO_SUCCESS, payload: { user } });
    store.dispatch({ type: ENTER_NAME_SET_USER_INFO, payload: { user } });
  });

/** The screen of an order, for a guest or for a user with or without a name. */
function open({ isBackRedirect = false, user }: { isBackRedirect?: boolean; user?: UserRecord } = {}) {
  const store = makeTestStore({ nav: (action) => sent.push(action) });
  if (user) signIn(store, user);
  store.dispatch({ type: ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS, payload: { legalTexts: [] } });
  const show = (orderId: string, isBack = false) =>
    act(() => void store.dispatch({ type: ORDER_INFO_OPEN, payload: { orderId, isBackRedirect: isBack } }));
  show("1", isBackRedirect);
  const { unmount } = render(
    <StoreProvider store={store}>
      <OrderInfoScreen componentId="orderInfo" />
    </StoreProvider>,
  );
  return { store, show, unmount };
}
const press = () => fireEvent.click(screen.getByText("Оплатить"));
const anna = { given_name: "Анна" };

test("the order on the screen is paid once, however often one presses", async () => {
  const { store } = open({ user: anna });
  await answer("getShortOrderInfo", ORDER);
  press();
  const again = store.dispatch(orderInfoActions.onPay({ orderId: "1" }, func));
  await pass(3000);
  const call = await take("makePaymentByOrderID");
  expect([call.orderId, counts.makePaymentByOrderID, screen.queryByText("Оплатить")]).toEqual(["1", 1, null]);
  call.answer({ paymentUrl: "", paymentUrls: ["", PAGE] });
  await act(() => again);
  expect(opened.mock.calls).toEqual([[[PAGE, "", PAGE]]]);

  // He has closed the page, and wants it once more.
  press();
  await answer("makePaymentByOrderID", { paymentUrl: PAGE });
  expect(opened).toHaveBeenCalledTimes(2);
});

const leave = {
  "has left": () => {
    isOpen = false;
  },
  "looks at another order": (show) => show("2"),
  "comes back from paying": (show) => show("1", true),
} satisfies Record<string, (show: ReturnType<typeof open>["show"]) => void>;

test.each(Object.entries(leave))(
  "when the user %s, the page that he waited for neither opens nor fails",
  async (_, go) => {
    for (const end of [(call: Call) => call.answer({ paymentUrl: PAGE }), (call: Call) => call.fail()]) {
      isOpen = true;
      const { show, unmount } = open({ user: anna });
      await answer("getShortOrderInfo", ORDER);
      press();
      const call = await take("makePaymentByOrderID");
      go(show);
      end(call);
      await pass();
      unmount();
      held = [];
    }
    expect([opened.mock.calls, toast.mock.calls]).toEqual([[], []]);
  },
);

test("a refused payment is told, and the order asked for anew: it may have been paid already", async () => {
  open({ user: anna });
  await answer("getShortOrderInfo", ORDER);
  press();
  await fail("makePaymentByOrderID", "PaymentSuccess");
  expect(toast.mock.calls).toEqual([["Что-то пошло не так"]]);
  await pass(500);
  await fail("getShortOrderInfo", "PaymentSuccess");
  expect([screen.queryByText("Оплатить"), screen.queryByText("Заказ успешно оплачен")]).toEqual([
    null,
    expect.anything(),
  ]);
});

test("a payment page that nothing can open is told", async () => {
  open({ user: anna });
  await answer("getShortOrderInfo", ORDER);
  opened.mockRejectedValue(new Error("no app"));
  press();
  await answer("makePaymentByOrderID", { paymentUrl: PAGE });
  expect(toast.mock.calls).toEqual([["Что-то пошло не так"]]);
});

test("who has to sign in or to tell his name pays afterwards, unless he has left the order", async () => {
  const waiting: (() => void)[] = [];
  registerGroupMethods("kavoid", {
    clearActionForSuccessAuth: () => async () => void waiting.splice(0),
    setActionForSuccessAuth:
      ({ callback }: { callback(): void }) =>
      async () =>
        void waiting.push(callback),
  });
  const { store } = open();
  const pay = () => act(() => store.dispatch(orderInfoActions.onPay({ orderId: "1", shortOrderInfo: ORDER }, func)));
  await pay();
  await pay();
  expect([waiting.length, sent.at(-1)?.payload]).toEqual([1, { mod: "orderPayment", legal: undefined }]);

  signIn(store, {});
  act(waiting[0]);
  const naming = sent.find(({ type }) => type === ENTER_NAME_OPEN);
  const named = () => act(Reflect.get(Object(naming?.payload), "onSuccess"));
  signIn(store, anna);
  isOpen = false;
  named();
  expect(counts.makePaymentByOrderID).toBeUndefined();
  isOpen = true;
  named();
  expect(counts.makePaymentByOrderID).toBe(1);
});

test("who comes back from paying waits until the server says what came of it, however slow or lost its answers", async () => {
  open({ isBackRedirect: true });
  const isWaiting = () => Boolean(screen.queryByText("Пожалуйста, подождите"));
  await pass(7000);
  expect([counts.getShortOrderInfo, isWaiting()]).toEqual([1, true]);
  await answer("getShortOrderInfo", ORDER);
  expect([isWaiting(), screen.queryByText("Оплатить")]).toEqual([true, null]);

  await pass(2000);
  await fail("getShortOrderInfo");
  await pass(5000);
  await fail("getShortOrderInfo", "Unknown");
  expect([isWaiting(), screen.queryByText(/оплачен/)]).toEqual([false, null]);
  fireEvent.click(screen.getByText("Повторить"));
  await answer("getShortOrderInfo", ORDER);
  expect(isWaiting()).toBe(true);

  await pass(2000);
  await fail("getShortOrderInfo", "PaymentSuccess");
  const { getShortOrderInfo: asked } = counts;
  await pass(10_000);
  expect([counts.getShortOrderInfo, isWaiting(), screen.queryByText("Заказ успешно оплачен")]).toEqual([
    asked,
    false,
    expect.anything(),
  ]);
});

const constants = {
  available_order: { orderAliases: ["deal"] },
  add_order_info: {
    types: [
      {
        serviceAlias: "deal",
        items: [{ title: "Срок", text: "День" }, {}],
        condition: { price: [{ value: "5900.0" }, { value: 5900, items: [{ text: "Скидка" }] }] },
      },
    ],
  },
};

test.each<[what: string, order: ShortOrderInfo, info: string[], actions: string[]]>([
  [
    "all that is known",
    ORDER,
    ["Сделка", "**Марка** Kia", "**Срок** День", " Скидка"],
    ["**Сумма к оплате** ## 5\u00a0900\u00a0₽", "Оплатить", "Условия"],
  ],
  [
    "kopecks",
    { serviceAlias: "deal", sum: 1234.5 },
    ["**Срок** День"],
    ["**Сумма к оплате** ## 1\u00a0234,5\u00a0₽", "Оплатить", "Условия"],
  ],
  ["no sum when there is none", { serviceAlias: "deal" }, ["**Срок** День"], ["Оплатить", "Условия"]],
  ["nothing of a service that the app doesn't sell", { serviceAlias: "other", sum: 1 }, ["Заказ не найден"], []],
])("an order shows %s", (_what, shortOrderInfo, info, actions) => {
  const store = makeTestStore();
  const blocks = Object.fromEntries(
    Object.entries(constants).map(([alias, value]) => [alias, { id: 1, alias, value }]),
  );
  store.dispatch({ type: "Listcar/FILTER_LOAD_CONSTANTS", payload: { blocks } });
  const legalTexts = [{ pageAlias: "payment-details-deal", legalText: "Условия" }];
  store.dispatch({ type: ORDER_INFO_LOAD_LEGAL_TEXTS_SUCCESS, payload: { legalTexts } });
  const view = slOrderInfo(store.getState(), { orderId: 1, shortOrderInfo });
  const read = (list: typeof view.infoBlocks) =>
    list.map(({ title, text }) => (text === undefined ? title : `${title} ${text}`));
  expect([read(view.infoBlocks), read(view.actionBlocks)]).toEqual([info, actions]);
});

test("the legal texts are asked for five times at most", async () => {
  registerGroupMethods("filter", { onLoadDictionaryList: () => async () => undefined });
  const store = makeTestStore();
  const loading = store.dispatch(orderInfoActions.onGetAddInfo({}, func));
  for (let time = 0; time < 5; time += 1) await fail("getLegalTexts");
  await loading;
  expect([counts.getLegalTexts, store.getState().dictionaries.legalTexts]).toEqual([5, undefined]);
});
