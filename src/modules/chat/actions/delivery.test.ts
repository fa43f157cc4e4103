import { Socket } from "@/services/Socket";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { APP_CONNECTED_CHAT, APP_DISCONNECT_CHAT, APP_INIT } from "@/store/app/types";
import { getMethods, registerGroupMethods } from "@/store/methods";
import { chat as door } from "..";
import { CHAT_OPEN_CHAT, type ChatChannel, type ChatSlice } from "../types";
import { chatActions } from ".";
import { createTestServer, type TestServer, USER } from "./testServer";

const MINUTE = 60_000;
const KEYS = ["anna", "boris", "vera"];
const chats = Object.fromEntries(KEYS.map((key) => [key, { key, name: key }]));

const loadInfoChannel =
  ({ id }: { id: string }) =>
  async (): Promise<ChatChannel> =>
    Socket.request("getChannelInfo", { key: id });
registerGroupMethods("app", { initChat: () => async () => {} });
const methods = getMethods();
const func = { ...methods, listchat: { ...methods.listchat, loadInfoChannel, loadInfoUser: () => async () => {} } };

/** A start of the app, with what the last one has left on the device. */
function startApp(server: TestServer, stored: Partial<ChatSlice> = { chats }) {
  const store = makeTestStore();
  restoreSlices(store, {
    options: { isAuth: true },
    user: { id: USER, given_name: "Пётр" },
    app: { isNetConnected: true, isAppFocused: true },
    chat: stored,
  });
  store.dispatch({ type: APP_INIT });
  const chat = () => store.getState().chat;
  const shown = () =>
    Object.values({ ...chat().messagesAwaitSend[chat().targetIdChat ?? ""], ...chat().targetMessages });
  const app = {
    chat,
    shown,
    texts: () => shown().map(({ text }) => text.text),
    failed: (key: string) =>
      Object.values(chat().messagesAwaitSend[key] ?? {}).filter(({ isErrorSend }) => isErrorSend),
    open(id: string, send_message?: string) {
      store.dispatch({ type: CHAT_OPEN_CHAT });
      void store.dispatch(chatActions.onInit({ id, send_message }, func));
    },
    leave: () => void store.dispatch(chatActions.onClearCurrentIdChat({}, func)),
    send: (text: string) => void store.dispatch(chatActions.onSendMessage({ text }, func)),
    sendAgain: (id: number) => void store.dispatch(chatActions.onRepeatSendMsg({ id }, func)),
    connect() {
      server.isUp = true;
      const { targetIdChat } = chat();
      if (targetIdChat) {
        void store.dispatch(chatActions.subscribe({ targetIdChat }, func));
        void store.dispatch(chatActions.syncMsg({}, func));
      }
      store.dispatch({ type: APP_CONNECTED_CHAT, payload: { user: store.getState().user } });
    },
    drop() {
      server.drop();
      store.dispatch({ type: APP_DISCONNECT_CHAT, payload: { user: store.getState().user, info: {} } });
    },
  };
  app.connect();
  return app;
}

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => jest.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(async () => {
  await pass(10 * MINUTE);
  jest.useRealTimers();
});

test("a message stands there at once, is tried four times, and can be sent again", async () => {
  const server = createTestServer();
  const app = startApp(server);
  app.open("anna");
  await pass(100);
  server.fate = () => "refused";
  app.send("Привет");
  expect(app.shown()).toMatchObject([{ text: { text: "Привет" }, isNotSend: true }]);
  await pass(MINUTE);
  expect(server.asked.filter(({ m }) => m === "publish")).toHaveLength(4);
  expect(app.shown()).toMatchObject([{ isErrorSend: true }]);

  server.fate = () => "arrives";
  const [{ id }] = app.shown();
  app.sendAgain(Number(id));
  app.sendAgain(Number(id));
  await pass(100);
  expect(server.texts("anna")).toEqual(["Привет"]);
  expect(app.shown()).toMatchObject([{ id: "anna-1", seq: 1 }]);
});

/** The same numbers for the same seed. */
function makeRandom(seed: number) {
  let state = seed * 2654435761;
  return (below: number) => {
    state = (Math.imul(state ^ (state >>> 15), 0x2c1b3c6d) + 0x9e3779b9) | 0;
    return ((state ^ (state >>> 13)) >>> 0) % below;
  };
}

/** What is kept on the device, as the next start reads it. */
function store(chat: ChatSlice): Partial<ChatSlice> {
  const kept = JSON.parse(JSON.stringify(chat));
  const { messages, messagesAwaitSend } = door.stored.chat.shapes;
  return { ...kept, messages: messages(kept.messages), messagesAwaitSend: messagesAwaitSend(kept.messagesAwaitSend) };
}

const WORDS = ["да", "нет", "когда?", "https://velora.example/cars/1", "[счёт]"];

async function runSequence(seed: number) {
  const random = makeRandom(seed);
  const server = createTestServer();
  server.isSlow = true;
  server.fate = () => (["arrives", "arrives", "refused", "lost", "answerLost"] as const)[random(5)];
  let app = startApp(server);
  const typed: Record<string, string[]> = Object.fromEntries(KEYS.map((key) => [key, []]));
  let screen = "";

  const write = () => {
    const text = `${screen}: ${WORDS[random(WORDS.length)]}`;
    typed[screen].push(text);
    return text;
  };

  const steps: Record<string, () => unknown> = {
    open() {
      screen = KEYS[random(3)];
      app.open(screen);
    },
    openToSay() {
      screen = KEYS[random(3)];
      app.open(screen, write());
    },
    leave() {
      screen = "";
      app.leave();
    },
    send() {
      const { targetIdChat } = app.chat();
      if (!targetIdChat) return;
      expect(targetIdChat).toBe(screen);
      app.send(write());
    },
    sendAgain() {
      const failed = app.failed(screen);
      if (failed.length > 0) app.sendAgain(Number(failed[random(failed.length)].id));
    },
    hear: () => server.say(KEYS[random(3)], "Здравствуйте"),
    answer: () => server.waiting() > 0 && server.answer(random(server.waiting())),
    push: () => server.push(),
    drop: () => app.drop(),
    connect: () => !server.isUp && app.connect(),
    async restart() {
      const kept = store(app.chat());
      server.drop();
      await pass(10 * MINUTE);
      server.forget();
      app = startApp(server, kept);
      screen = "";
    },
    wait: () => pass(random(5000)),
  };
  const often =
    "open openToSay leave send send send sendAgain sendAgain hear answer answer answer answer answer push push push drop connect connect wait wait wait".split(
      " ",
    );
  const trace: string[] = [];
  for (let step = 0; step < 60; step += 1) {
    const name = random(40) === 0 ? "restart" : often[random(often.length)];
    trace.push(name);
    await steps[name]();
    await pass(0);
  }

  server.isSlow = false;
  server.settle();
  if (!server.isUp) app.connect();
  await pass(10 * MINUTE);
  for (const key of KEYS) {
    app.open(key);
    await pass(MINUTE);
    const failed = app.failed(key).map((copy) => copy.typed);
    const arrived = server
      .messages(key)
      .filter(({ user_id }) => user_id === USER)
      .map(({ d }) => d.text);
    const state = { seed, key, trace: trace.join(" ") };
    expect({ ...state, all: [...arrived, ...failed].sort() }).toEqual({ ...state, all: [...typed[key]].sort() });
    const ids = app.shown().map(({ id, isErrorSend }) => (isErrorSend ? "failed" : id));
    const expected = [
      ...server
        .messages(key)
        .slice(-25)
        .map(({ id }) => id),
      ...failed.map(() => "failed"),
    ];
    expect({ ...state, ids: ids.sort() }).toEqual({ ...state, ids: expected.sort() });
  }
}

test("whatever happens in between, each message ends once, in its own chat, or stands there as failed", async () => {
  const first = Number(process.env.SEED) || 1;
  for (let seed = first; seed < first + (process.env.SEED ? 1 : 300); seed += 1) await runSequence(seed);
});
