import { act, render } from "@testing-library/react";
import { makeTestStore, restoreSlices, send } from "@/start/testStore";
import { APP_CHANGE_STATUS_APP } from "@/store/app/types";
import { StoreProvider } from "@/store/StoreProvider";
import {
  CHAT_INPUT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE_SUCCESS,
  CHAT_LOAD_MESSAGE_SUCCESS,
  type ChatMessage,
} from "../types";
import type { Bubble } from "./Bubble";
import { MessageList } from "./MessageList";

const mockDrawn: unknown[] = [];
jest.mock("./Bubble", () => ({
  Bubble: ({ message }: Parameters<typeof Bubble>[0]) => {
    mockDrawn.push(message._id);
    return message.text;
  },
}));

const mockTold: string[] = [];
jest.mock("@/platform/tell", () => ({ tell: (text: string) => void mockTold.push(text) }));
beforeEach(() => void mockTold.splice(0));

const message = (seq: number, text = `№${seq}`): ChatMessage => ({
  id: `m${seq}`,
  seq,
  time: seq * 1000,
  userId: 1,
  text: { text },
});

let mockHasTalkBack = false;
jest.mock("@/platform/invertedScroll", () => ({
  ...jest.requireActual("@/platform/invertedScroll"),
  useTalkBack: () => mockHasTalkBack,
}));

/** Draws a chat of thousands of messages. */
function drawMany() {
  mockDrawn.length = 0;
  const store = makeTestStore();
  const all = Array.from({ length: 5000 }, (_, index) => message(index + 1));
  restoreSlices(store, {
    options: { isAuth: true },
    user: { id: 7 },
    chat: { targetIdChat: "a", targetMessages: Object.fromEntries(all.map((one) => [one.id, one])) },
  });
  render(
    <StoreProvider store={store}>
      <MessageList />
    </StoreProvider>,
  );
  expect(mockDrawn).toContain("m5000");
  expect(mockDrawn.length).toBeLessThan(60);
  return store;
}

test("of thousands of messages a few are drawn, and each news draws only its own", () => {
  const store = drawMany();
  const take = (news: ChatMessage) => {
    mockDrawn.length = 0;
    act(() => void store.dispatch({ type: CHAT_INPUT_MESSAGE, payload: { id: "a", messages: { [news.id]: news } } }));
    return [...new Set(mockDrawn)];
  };
  expect(take(message(5001))).toEqual(["m5001"]);
  expect(take(message(5000, "Исправлено"))).toEqual(["m5000"]);
  // The server tells the same once more.
  expect(take(message(4999))).toEqual([]);
});

test("with TalkBack, too, a few are drawn", () => {
  mockHasTalkBack = true;
  drawMany();
  mockHasTalkBack = false;
});

test("each message of others that comes into the open chat is told once, in words", () => {
  const store = makeTestStore();
  restoreSlices(store, {
    options: { isAuth: true },
    user: { id: 7 },
    chat: { targetIdChat: "a", targetMessages: { m5: message(5) }, companions: { 1: { name: "Анна" } } },
  });
  render(
    <StoreProvider store={store}>
      <MessageList />
    </StoreProvider>,
  );
  const take = (...news: ChatMessage[]) => {
    const messages = Object.fromEntries(news.map((one) => [one.id, one]));
    act(() => void send(store, CHAT_INPUT_MESSAGE, { id: "a", messages }));
  };

  act(() => void send(store, CHAT_LOAD_INIT_MESSAGE));
  take(message(6));
  const messages = { m5: message(5), m6: message(6), m7: message(7) };
  act(() => void send(store, CHAT_LOAD_INIT_MESSAGE_SUCCESS, { messages, lastSeq: 5, channel: "a" }));
  expect(mockTold.splice(0)).toEqual([]);

  take(message(9), message(8), { ...message(10), userId: 7 });
  take(message(8), { ...message(9), isRead: true });
  expect(mockTold.splice(0)).toEqual(["№8", "№9"]);
  act(() => void send(store, CHAT_LOAD_MESSAGE_SUCCESS, { messages: { m4: message(4) }, lastSeq: 4 }));
  act(() => void send(store, APP_CHANGE_STATUS_APP, { isFocused: false }));
  take(message(11));
  expect(mockTold.splice(0)).toEqual([]);
  act(() => void send(store, APP_CHANGE_STATUS_APP, { isFocused: true }));
  expect(mockTold.splice(0)).toEqual(["№11"]);

  const buttons = [{ message: "Сегодня" }, { message: "Завтра" }];
  const question = { title: "Когда приедете?", buttons, for_user_ids: ["7"] };
  take({ ...message(12, "Когда приедете?"), selectionsButton: question });
  const file = { id: 0, isLoad: false, uri: "", properties: { name: "ПТС.pdf" } };
  const photo = { ...file, fileType: "image/png" };
  const fileSource = { 0: photo, 1: { ...photo, id: 1 }, 2: { ...file, id: 2 } };
  take({ ...message(13, "Вот"), userId: 2, fileSource });
  take(message(14));
  expect(mockTold.splice(0)).toEqual(["Когда приедете?\nСегодня, Завтра", "Вот\nФото, ПТС.pdf", "Анна: №14"]);
});
