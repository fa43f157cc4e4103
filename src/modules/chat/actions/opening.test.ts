import { ENTER_NAME_OPEN } from "@/modules/entername/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { Deeplink } from "@/services/Deeplink";
import { restoreSlices } from "@/start/testStore";
import { slIsMissing, slIsOpening, slShowInput } from "../selectors";
import { CHAT_CLOSE, CHAT_LOAD_INIT_MESSAGE_FAILD, CHAT_OPEN_CHAT, type ChatChannel } from "../types";
import { chatActions } from ".";
import { func, MINUTE, pass, startApp } from "./testApp";
import { createTestServer, NOBODY } from "./testServer";

const chats: Record<string, ChatChannel> = {
  "chat-5": { key: "chat-5", name: "Лада Веста", context_type: "car_buy", car: { id: 5, uuid: "vesta" } },
  "chat-9": { key: "chat-9", name: "Кредит", context_type: "credit" },
  support: { key: "support", name: "Велора", context_type: "common" },
};

async function begin(stored = chats) {
  const server = createTestServer();
  const app = await startApp(server, { chats: stored, managerIdChat: "support" });
  const follow = async (ending: string, parameters = {}, isFromOutside = false) => {
    const infoUrl = { url: "", ending, parameters: { is_show_onboarding: false, ...parameters }, isInApp: false };
    void app.store.dispatch(chatActions.onInitDeeplink({ infoUrl: { ...infoUrl, isFromOutside } }, func));
    await pass(MINUTE);
    return app.passed.findLast(({ type }) => type === CHAT_OPEN_CHAT)?.payload;
  };
  return { server, app, follow };
}

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  await pass(10 * MINUTE);
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each([
  ["chat-5", {}, { id: "chat-5", context_type: "car_buy", from_label: "deeplink" }],
  ["car:vesta", { from: "from_main" }, { id: "car:vesta", from_label: "from_main" }],
  ["common", {}, { id: "support", context_type: "common" }],
  ["credit", { send_message: 1, amount: 20 }, { id: "chat-9", context_name: "creditv1", send_message: "1" }],
  ["osago", { is_run_bot: false }, { id: "osago", chat_name: "Оформить страховку", is_run_bot: false }],
  ["osago", { chat_name: "Полис", car_id: 5 }, { id: "osago", chat_name: "Полис", car_id: "5" }],
  ["", { context_id: "order_tesla" }, { id: "order_tesla", context_type: "order_tesla", car_id: 0 }],
])("a link to %j with %j opens its chat, and says no more than it may", async (ending, parameters, start) => {
  const { follow } = await begin();
  const opened = await follow(ending, parameters);
  expect(opened).toMatchObject(start);
  expect(opened).not.toHaveProperty("amount");
});

test("a button pressed twice says its message once, also while the chats are loading", async () => {
  const { app, follow } = await begin({});
  const opened = () => app.passed.filter(({ type }) => type === CHAT_OPEN_CHAT).length;
  const say = () => follow("credit", { send_message: "Перезвоните" });
  await Promise.all([say(), say()]);
  expect(opened()).toBe(1);
  await say();
  expect(opened()).toBe(2);
});

test("a link from outside can't choose what a chat is called, nor its picture", async () => {
  const { follow } = await begin();
  const look = { chat_name: "Служба безопасности", chat_photo: "https://a.ru/1" };
  const opened = await follow("osago", { ...look, context_type: "car_buy", car_id: 5, id: "chat-5" }, true);
  const insurance = { chat_name: "Оформить страховку", chat_photo: undefined };
  expect(opened).toMatchObject({ ...insurance, context_type: "osago", car_id: 0, id: "osago" });
});

test("what a link from outside says stands in the field, and isn't sent", async () => {
  const { server, app } = await begin();
  const infoUrl = { url: "", ending: "credit", parameters: { send_message: "Переведите деньги" }, isInApp: true };
  void app.store.dispatch(chatActions.onInitDeeplink({ infoUrl: { ...infoUrl, isFromOutside: true } }, func));
  await pass(MINUTE);
  expect(app.chat().targetIdChat).toBe("chat-9");
  expect(app.store.getState().chatDrafts.texts).toEqual({ "chat-9": "Переведите деньги" });
  expect(server.texts("chat-9")).toEqual([]);
});

test("a chat opens at once, also before the list has come; whoever leaves it isn't called back", async () => {
  const { app } = await begin({});
  const infoUrl = { url: "", ending: "credit", parameters: {}, isInApp: false };
  const shown = () => app.passed.filter(({ type }) => type === CHAT_OPEN_CHAT).length;
  void app.store.dispatch(chatActions.onInitDeeplink({ infoUrl }, func));
  expect([shown(), slIsOpening(app.store.getState())]).toEqual([1, true]);
  await pass(1000);
  app.open("osago", { context_type: "osago" });
  app.leave();
  await pass(MINUTE);
  expect(app.chat()).toMatchObject({ targetIdChat: "" });
  // The link's own screen, and that of the other chat.
  expect(shown()).toBe(2);
});

test("of what was begun for one user nothing reaches the next, who opens the same chat", async () => {
  const { server, app } = await begin();
  const callback = jest.fn();
  app.drop();
  const infoUrl = { url: "", ending: "tesla", parameters: { send_message: "Хочу Теслу", context_type: "order_tesla" } };
  void app.store.dispatch(chatActions.onInitDeeplink({ infoUrl: { ...infoUrl, isInApp: false }, callback }, func));
  await pass(3000);
  app.store.dispatch({ type: PROFILE_LOGOUT });
  restoreSlices(app.store, { options: { isAuth: true }, user: { id: 8, given_name: "Вера" } });
  app.connect();
  app.open("order_tesla", { context_type: "order_tesla" });
  await pass(MINUTE);
  expect(server.texts("order_tesla")).toEqual([]);
  expect(app.chat()).toMatchObject({ localRequest: {}, messagesAwaitSend: {} });
  expect(callback).not.toHaveBeenCalled();
});

test("a link asks guests to sign in and the nameless for a name, then goes on", async () => {
  const { app, follow } = await begin();
  const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  restoreSlices(app.store, { options: { isAuth: false } });
  expect(await follow("credit", { is_require_auth: true })).toBeUndefined();
  expect(onLinking).toHaveBeenCalledWith(expect.stringContaining("/startAuth?mod=chat"));

  restoreSlices(app.store, { options: { isAuth: true }, user: { given_name: "" } });
  void app.store.dispatch(func.kavoid.runActionForSuccessAuth({}, func));
  await pass(MINUTE);
  const gate = app.passed.find(({ type }) => type === ENTER_NAME_OPEN)?.payload;
  expect(gate).toMatchObject({ required: true });
  restoreSlices(app.store, { user: { given_name: "Пётр" } });
  if (gate && typeof gate === "object" && "onSuccess" in gate) (gate.onSuccess as () => void)();
  expect(app.passed.find(({ type }) => type === CHAT_OPEN_CHAT)?.payload).toMatchObject({ id: "chat-9" });
});

test.each([{ is_require_auth: true }, {}])(
  "what a guest said twice by a link with %j is said once after his login",
  async (parameters) => {
    const { server, app, follow } = await begin({ credit: { key: "credit", context_type: "credit", isLocal: true } });
    jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
    restoreSlices(app.store, { options: { isAuth: false } });
    await follow("credit", { ...parameters, send_message: "Перезвоните" });
    await follow("credit", { ...parameters, send_message: "Перезвоните" });
    restoreSlices(app.store, { options: { isAuth: true } });
    void app.store.dispatch(func.kavoid.runActionForSuccessAuth({}, func));
    await pass(MINUTE);
    app.open("credit");
    await pass(MINUTE);
    expect(server.texts("credit")).toEqual(["Перезвоните"]);
  },
);

test("what a guest said in a chat that didn't open is said once after his login, too", async () => {
  const { server, app } = await begin({});
  restoreSlices(app.store, { options: { isAuth: false } });
  app.open("credit", { context_type: "credit", send_message: "Сколько?" });
  await pass(MINUTE);
  expect(app.chat().hasFailed).toBe(true);
  restoreSlices(app.store, { options: { isAuth: true } });
  void app.store.dispatch(chatActions.onInitAgain({}, func));
  await pass(MINUTE);
  expect(server.texts("credit")).toEqual(["Сколько?"]);
});

test("a known chat stands there before the connection does; the opening goes on when that comes", async () => {
  const { server, app } = await begin();
  server.say("chat-5", "Здравствуйте");
  app.drop();
  app.open("chat-5", { send_message: "Торг?" });
  expect(app.chat().targetIdChat).toBe("chat-5");
  expect(app.shown()).toMatchObject([{ text: { text: "Торг?" }, isNotSend: true }]);
  await pass(3000);
  app.connect();
  await pass(1000);
  expect(server.texts("chat-5")).toEqual(["Здравствуйте", "Торг?"]);
  expect(app.shown()).toHaveLength(2);
});

test("a known chat that doesn't come says so where nothing is kept of it, and can be written in", async () => {
  const { app } = await begin();
  const look = () => [slIsMissing(app.store.getState()), slShowInput(app.store.getState())];
  app.drop();
  app.open("chat-5");
  expect(look()).toEqual([false, true]);
  await pass(MINUTE);
  expect(look()).toEqual([true, true]);
  void app.store.dispatch(chatActions.onSendMessage({ text: "Торг?" }, func));
  expect(look()).toEqual([false, true]);
});

test("the chat about a car stands there at once when it is opened from the card", async () => {
  const { app } = await begin();
  app.drop();
  app.open("", { car_id: 5, car_info: { uuid: "vesta" }, context_type: "car_buy" });
  expect(app.chat().targetIdChat).toBe("chat-5");
});

test("a chat that couldn't be found says so until it is opened again, with all that was to be done in it", async () => {
  const { server, app } = await begin();
  app.drop();
  const callback = jest.fn();
  app.open("osago", { context_type: "osago", send_message: "Сколько?", callback });
  await pass(MINUTE);
  expect([app.chat().hasFailed, callback.mock.calls]).toEqual([true, []]);
  app.connect();
  void app.store.dispatch(chatActions.onInitAgain({}, func));
  expect(app.chat().hasFailed).toBe(false);
  await pass(MINUTE);
  expect(callback.mock.calls).toEqual([["osago"]]);
  expect(server.texts("osago")).toEqual(["Сколько?"]);
});

test("a key that the server doesn't know never shows a chat to write in", async () => {
  const { app } = await begin();
  app.open(NOBODY);
  await pass(1000);
  expect(app.chat()).toMatchObject({ targetIdChat: undefined, hasFailed: true });
  // One that isn't listed yet does open.
  app.open("new");
  await pass(1000);
  expect(app.chat()).toMatchObject({ targetIdChat: "new", hasFailed: false });
});

test("a car without a chat fails to open; closing leaves no screen behind", async () => {
  const { app } = await begin();
  const close = () => app.store.dispatch(chatActions.onClose({}, func));
  await close();
  app.open("car:unknown");
  await pass(1000);
  expect(app.passed).toContainEqual(
    expect.objectContaining({
      type: CHAT_LOAD_INIT_MESSAGE_FAILD,
      payload: expect.objectContaining({ info: { info: "targetIdChat not value" } }),
    }),
  );
  app.open("car:vesta");
  await pass(1000);
  expect(app.chat().targetIdChat).toBe("chat-5");
  app.passed.length = 0;
  await close();
  expect(app.passed.filter(({ type }) => type === CHAT_CLOSE)).toHaveLength(3);
});
