import { act, render } from "@testing-library/react";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { CHAT_INPUT_MESSAGE, type ChatMessage } from "../types";
import type { Bubble } from "./Bubble";
import { MessageList } from "./MessageList";

const mockDrawn: unknown[] = [];
jest.mock("./Bubble", () => ({
  Bubble: ({ message }: Parameters<typeof Bubble>[0]) => {
    mockDrawn.push(message._id);
    return message.text;
  },
}));

const message = (seq: number, text = `№${seq}`): ChatMessage => ({
  id: `m${seq}`,
  seq,
  time: seq * 1000,
  userId: 1,
  text: { text },
});

test("of thousands of messages a few are drawn, and each news draws only its own", () => {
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
