import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { CHAT_OPEN_CHAT } from "@/modules/chat/types";
import { ENTER_NAME_OPEN } from "@/modules/entername/types";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods, type MethodRegistry } from "@/store/methods";
import type { OpenCar } from "@/store/slices";
import type { AppStore, PlainAction } from "@/store/types";
import { INFOCAR_LOAD_INFO_SUCCESS, INFOCAR_OPEN_CHAT, type ServiceRequest } from "../types";
import { infocarActions } from "./index";

const TYPE = CAR_INFO_BTN_TYPE;
const VIN = "XTA21179AK1234567";
let store: AppStore;
let passed: PlainAction[];
/** What the card asked of the chat. */
let chat: [name: string, params: object][];
let func: MethodRegistry;

const last = (type: string) => passed.findLast((action) => action.type === type)?.payload;
const ask = (request: ServiceRequest) => store.dispatch(infocarActions.onRequestInfo(request, func));
const show = (uuid: string, more: OpenCar = {}) => {
  store.dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar: uuid } });
  const car = { id: 5, uuid, videos: [], brand: "Лада", model: "Веста", vin: VIN, ...more };
  store.dispatch({ type: INFOCAR_LOAD_INFO_SUCCESS, payload: { id: uuid, car } });
};
/** The chat has loaded, and is on screen unless the user has left it. */
async function arrive(targetIdChat = "key") {
  restoreSlices(store, { chat: { targetIdChat } });
  const start = chat.find(([name]) => name === "onInit")?.[1];
  if (start && "callback" in start && typeof start.callback === "function") start.callback("key");
  await new Promise((resolve) => setTimeout(resolve, 0));
}
const signIn = (given_name = "Анна") =>
  restoreSlices(store, { options: { isAuth: true }, user: { id: 1, given_name } });

beforeEach(() => {
  passed = [];
  chat = [];
  store = makeTestStore({ analytics: (action) => passed.push(action) });
  const member = (name: string) => (params: object) => async () => void chat.push([name, params]);
  const names = ["onInit", "startBot", "stopBot", "onSendMessage"];
  const fake = Object.fromEntries(names.map((name) => [name, member(name)]));
  func = { ...getMethods(), chat: { ...getMethods().chat, ...fake } };
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("infocar");
  Navigation.setScheme("chat.infocar", "listcar");
  show("a");
});

test.each<[ServiceRequest, string]>([
  [{ type: TYPE.TRADE_IN }, "Интересует обмен своего автомобиля в счёт покупки этого."],
  [{ type: TYPE.KASCO }, "Интересует страхование Километровое КАСКО"],
  [{ customMsg: "За 10 руб. или 20 руб." }, "За 10 ₽ или 20 руб."],
])("a signed-in user's request %j is sent once the chat is there, without its bot", async (request, text) => {
  signIn();
  await ask(request);
  expect(chat).toEqual([["onInit", expect.objectContaining({ context_type: "car_buy", chat_name: "Лада Веста" })]]);
  await arrive();
  expect(chat.slice(1)).toEqual([
    ["stopBot", { key: "key" }],
    ["onSendMessage", { text, withText: undefined }],
  ]);
});

test("a request whose chat was left meanwhile goes to no other chat: it waits for its own", async () => {
  signIn();
  await ask({ type: TYPE.TRADE_IN });
  await arrive("another");
  expect(chat.map(([name]) => name)).toEqual(["onInit", "stopBot"]);
  expect(last("Infocar/INFOCAR_CREATE_LOCAL_EVENT")).toMatchObject({ id: "a", nameAction: "chat.onSendMessage" });
});

test.each([
  [VIN, "Проверьте это авто по VIN XTA2*************, пожалуйста."],
  ["XTA", "Проверьте это авто по VIN XTA, пожалуйста."],
  [undefined, "Проверьте это авто по VIN, пожалуйста."],
])("a guest's check of the VIN %s is kept for the bot until he has signed in", async (vin, text) => {
  show("b", { vin });
  await ask({ type: TYPE.VIN });
  const bot = { context_name: "autohistory", desired_context_name: "autohistory" };
  expect(last("Infocar/INFOCAR_CREATE_LOCAL_EVENT")).toEqual({
    id: "b",
    nameAction: "chat.startBot",
    paramsAction: { id: 5, text, withText: undefined, ...bot },
  });
  await arrive();
  expect(chat.map(([name]) => name)).toEqual(["onInit"]);
});

test("who has no name is asked for it first; then the chat opens once, unless the card shows another car", async () => {
  signIn("");
  const saveName = () => {
    const gate = last(ENTER_NAME_OPEN);
    signIn();
    if (gate && typeof gate === "object" && "onSuccess" in gate) (gate.onSuccess as () => void)();
  };
  await ask({ type: TYPE.VIN });
  expect(chat).toEqual([]);
  saveName();
  await arrive();
  expect(chat.map(([name]) => name)).toEqual(["onInit", "startBot"]);

  signIn("");
  await ask({ type: TYPE.VIN });
  show("b");
  saveName();
  expect(chat).toHaveLength(2);
});

test("nothing is asked about a car that isn't on the card yet", async () => {
  store.dispatch({ type: "Infocar/INFOCAR_OPEN_FROM_DEEPLINK", payload: { uuid: "b" } });
  await ask({ type: TYPE.TRADE_IN });
  await store.dispatch(infocarActions.onOpenChat({}, func));
  await store.dispatch(infocarActions.onShare({}, func));
  await store.dispatch(infocarActions.onFavorites({ id: 5, uuid: "a", isFavorites: false }, func));
  expect([chat, store.getState().chat.localRequest, store.getState().favorites.cars]).toEqual([[], {}, {}]);
});

test.each([
  ["listcar", INFOCAR_OPEN_CHAT],
  ["listchat", CHAT_OPEN_CHAT],
])("from a card that was opened in %s, the chat comes by %s", async (scheme, type) => {
  Navigation.setScheme("chat.infocar", scheme);
  await store.dispatch(infocarActions.onOpenChat({}, func));
  expect([INFOCAR_OPEN_CHAT, CHAT_OPEN_CHAT].filter((each) => passed.some((action) => action.type === each))).toEqual([
    type,
  ]);
});

test("a credit form sends what was filled in: to the assistant from a card, by a link from a landing page", async () => {
  signIn();
  func = { ...func, infocar: infocarActions };
  const link = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const lead = jest.spyOn(clickstreamEvents, "onSendLead").mockResolvedValue();
  const apply = (typeWidget: string) => {
    const withMessg = { EVENT: { name: "discuss_btn", eventParams: { type: "Credit" } } };
    const request = { values: { typeWidget, term: 12 }, messg: `На \${term} мес.`, withMessg, place: "p", point: "q" };
    return store.dispatch(infocarActions.onOpenCredit(request, func));
  };
  await apply("free");
  expect(link).toHaveBeenCalledWith(expect.stringMatching(/chat\/credit\?send_message=.+&is_show_onboarding=false$/));
  expect(chat).toEqual([]);
  await apply("");
  await arrive();
  expect(lead).toHaveBeenLastCalledWith({ point: "q", place: "p", info: "credit" });
  expect(chat.at(-1)).toEqual(["onSendMessage", expect.objectContaining({ text: "На 12 мес." })]);
});
