import { APP_UPDATE_DELTA_TIME_WITH_SERVER } from "@/store/app/types";
import { chat as door } from "..";
import type { ChatSlice } from "../types";
import { MINUTE, pass, startApp } from "./testApp";
import { createTestServer, USER } from "./testServer";

const KEYS = ["anna", "boris", "vera"];
const chats = Object.fromEntries(KEYS.map((key) => [key, { key, name: key }]));

beforeEach(() => jest.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(async () => {
  await pass(10 * MINUTE);
  jest.useRealTimers();
});

test("a message stands there at once, is tried four times, and can be sent again", async () => {
  const server = createTestServer();
  const app = await startApp(server, { chats });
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

test("what is written without a connection arrives in its order, or waits as a whole to be sent again", async () => {
  const server = createTestServer();
  const app = await startApp(server, { chats });
  app.open("anna");
  await pass(100);
  const write = () => ["Здравствуйте", "Ещё продаётся?", "Приеду завтра"].map(app.send);
  app.drop();
  write();
  await pass(15_000);
  app.connect();
  await pass(5000);
  expect(server.texts("anna")).toEqual(["Здравствуйте", "Ещё продаётся?", "Приеду завтра"]);
  app.drop();
  write();
  await pass(MINUTE);
  expect(app.failed("anna")).toHaveLength(3);

  // One that is refused doesn't keep back the others.
  server.fate = (text) => (text === "Длинное" ? "refused" : "arrives");
  for (const text of ["Длинное", "Короткое"]) app.send(text);
  await pass(10_000);
  app.connect();
  await pass(MINUTE);
  expect(server.texts("anna").slice(3)).toEqual(["Короткое"]);
  expect(app.failed("anna")).toHaveLength(4);
});

test("a sent message stands there once, also while the device's clock is wrong", async () => {
  const server = createTestServer();
  const app = await startApp(server, { chats });
  app.open("anna");
  await pass(100);
  app.store.dispatch({ type: APP_UPDATE_DELTA_TIME_WITH_SERVER, payload: { delta: 10 * MINUTE } });
  for (const text of ["Да", "Да"]) app.send(text);
  await pass(100);
  expect(app.shown()).toMatchObject([{ id: "anna-1" }, { id: "anna-2" }]);
  // The answer may also come before the message.
  server.isSlow = true;
  app.send("Да");
  // Beside it stands the server's time.
  expect(app.shown().find(({ isNotSend }) => isNotSend)?.time).toBe(Date.now() + 10 * MINUTE);
  await pass(100);
  server.answer(0);
  await pass(100);
  expect(app.shown()).toHaveLength(3);
  server.settle();
  await pass(100);
  expect(app.shown()).toMatchObject([{ id: "anna-1" }, { id: "anna-2" }, { id: "anna-3" }]);
});

test("a message that left just before the app was killed stands there once", async () => {
  const server = createTestServer();
  let app = await startApp(server, { chats });
  app.open("anna");
  await pass(100);
  app.send("Привет");
  const kept = store(app.chat());
  await pass(100);
  server.drop();
  app = await startApp(server, kept);
  app.open("anna");
  await pass(100);
  expect(server.texts("anna")).toEqual(["Привет"]);
  expect(app.shown()).toMatchObject([{ id: "anna-1" }]);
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

/** Each takes a tenth of a second: a few find what one has just broken. */
const SEQUENCES = process.env.CI ? 200 : 20;
const WORDS = ["да", "нет", "когда?", "https://velora.example/cars/1", "[счёт]"];

async function runSequence(seed: number) {
  const random = makeRandom(seed);
  const server = createTestServer();
  server.isSlow = true;
  server.fate = () => (["arrives", "arrives", "refused", "lost", "answerLost"] as const)[random(5)];
  const start = async (stored: Partial<ChatSlice>) => {
    const started = await startApp(server, stored);
    // The device's clock is wrong, and by how much isn't always known.
    const delta = [0, 10 * MINUTE, -10 * MINUTE][random(3)];
    started.store.dispatch({ type: APP_UPDATE_DELTA_TIME_WITH_SERVER, payload: { delta } });
    return started;
  };
  let app = await start({ chats });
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
      app.open(screen, { send_message: write() });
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
      app = await start(kept);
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
  for (let seed = 1; seed <= SEQUENCES; seed += 1) await runSequence(seed);
}, 240_000);
