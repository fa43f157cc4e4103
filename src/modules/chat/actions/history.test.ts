import { APP_CHANGE_STATUS_APP } from "@/store/app/types";
import type { ChatMessage, ChatSlice } from "../types";
import { chatActions } from ".";
import { func, MINUTE, pass, startApp } from "./testApp";
import { createTestServer } from "./testServer";

const NOW = 1_800_000_000_000;
const chats = { anna: { key: "anna" }, boris: { key: "boris" } };

/** The app, and a server with so many messages in the first chat. */
async function begin(count = 0, stored?: Partial<ChatSlice>) {
  const server = createTestServer();
  for (let number = 1; number <= count; number += 1) server.say("anna", `№${number}`);
  const app = await startApp(server, { chats, ...stored });
  return {
    server,
    app,
    texts: () => app.shown().map(({ text }) => text.text),
    load: (params: { seq?: number; callback?(): void } = {}) =>
      void app.store.dispatch(chatActions.onLoadMsg(params, func)),
    /** Which messages the app has asked for since the last look. */
    windows: () =>
      server.asked.splice(0).flatMap(({ m, seq, seq_to }) => (m === "LoadHistory" ? `${seq}–${seq_to}` : [])),
    receipts: () => server.published.splice(0).map(({ name, seq }) => `${name} ${seq}`),
  };
}

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(async () => {
  await pass(10 * MINUTE);
  jest.useRealTimers();
});

test("older messages follow page by page, or at once up to one that is quoted", async () => {
  const { app, windows, load } = await begin(60);
  app.open("anna");
  await pass(100);
  expect(windows()).toEqual(["35–60"]);
  for (let times = 0; times < 3; times += 1) {
    load();
    load();
    await pass(1000);
  }
  expect(windows()).toEqual(["11–36", "0–25"]);
  expect(app.shown()).toHaveLength(60);

  app.open("anna");
  await pass(100);
  windows();
  const callback = jest.fn();
  load({ seq: 3, callback });
  await pass(1000);
  expect(windows()).toEqual(["2–36"]);
  expect(callback).toHaveBeenCalledTimes(1);
});

test("whoever flings to the end of a page as soon as it has come gets the next one, too", async () => {
  const { app, windows, load } = await begin(60);
  app.open("anna");
  await pass(100);
  load();
  await pass(100);
  load();
  await pass(1000);
  expect(windows()).toEqual(["35–60", "11–36", "0–25"]);
});

test("a chat with 5,000 messages opens with as few of them as one with 50", async () => {
  const message = (seq: number): ChatMessage => ({ id: `anna-${seq}`, seq, time: seq, userId: 1, text: { text: "" } });
  const kept = Array.from({ length: 5000 }, (_, place) => message(place + 1));
  const messages = { anna: Object.fromEntries(kept.map((one) => [one.id, one])) };
  const { app, windows } = await begin(5000, { messages });
  app.open("anna");
  expect(app.shown()).toHaveLength(50);
  expect(app.shown().at(-1)).toMatchObject({ seq: 5000 });
  await pass(100);
  expect(windows()).toEqual(["4975–5000"]);
  expect(app.shown()).toHaveLength(25);
});

test("live messages show at once, and a burst of them is loaded once more; whoever sees them tells so", async () => {
  const { server, app, texts, windows, receipts } = await begin(1);
  app.open("anna");
  await pass(100);
  windows();
  expect(receipts()).toEqual(["msg_read 1"]);

  for (const text of ["два", "три", "четыре"]) server.say("anna", text);
  server.say("boris", "не сюда");
  expect(texts()).toEqual(["№1", "два", "три", "четыре"]);
  expect(app.shown().map(({ time }) => time)).toEqual(Array(4).fill(NOW));
  await pass(1000);
  expect(windows()).toEqual(["1–4"]);
  expect(receipts()).toEqual([2, 3, 4].flatMap((seq) => [`msg_received ${seq}`, `msg_read ${seq}`]));

  app.store.dispatch({ type: APP_CHANGE_STATUS_APP, payload: { isFocused: false } });
  server.say("anna", "пять");
  await pass(1000);
  expect(receipts()).toEqual(["msg_received 5"]);
});

test("what was missed without a connection comes with the next one, without a gap", async () => {
  const { server, app, texts } = await begin(5);
  app.open("anna");
  await pass(100);
  app.drop();
  server.say("anna", "пропущено");
  app.connect();
  await pass(100);
  expect(texts()).toEqual(["№1", "№2", "№3", "№4", "№5", "пропущено"]);

  app.drop();
  for (let number = 7; number <= 60; number += 1) server.say("anna", `№${number}`);
  app.connect();
  await pass(100);
  expect(app.shown()).toHaveLength(25);
  expect(app.chat().seqInfoChat.lastSeq).toBe(36);
});
