import type { ChatMessage, ChatSlice } from "@/modules/chat/types";
import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slActiveChatList } from "./selectors";

const HOUR = 3_600_000;
const last = (content: Partial<ChatMessage> = {}): ChatMessage => ({
  id: "m",
  time: Date.now(),
  userId: 1,
  text: { text: "Привет" },
  ...content,
});
const list = (chat: Partial<ChatSlice>) => slActiveChatList(restoreSlices(makeTestStore(), { chat, user: { id: 7 } }));

test("pinned chats come first by their weight, then the latest; the support keeps its place and picture", () => {
  const chats = {
    never: { key: "never" },
    old: { key: "old", last_message: last({ time: 1000 }) },
    support: { key: "support", avatar: "photo", last_message: last({ time: 1 }) },
    fresh: { key: "fresh", avatar: "undefined", last_message: last({ time: 5000 }) },
    pinned: { key: "pinned", avatar: "photo", is_pinned: 5 },
  };
  const rows = list({ chats, managerIdChat: "support", attach: { support: 9_999_999_999_999 }, badge: { old: 3 } });
  expect(rows.map(({ id, avatar, newCount }) => [id, avatar.uri, newCount])).toEqual([
    ["pinned", "photo", undefined],
    ["support", undefined, undefined],
    ["fresh", undefined, undefined],
    ["old", undefined, 3],
    ["never", undefined, undefined],
  ]);
});

const fileSource = { 0: { id: 0, uri: "f", properties: { name: "f" } } };
const none = { text: { text: "" } };
const noCard = { userId: 9 };
test.each<[string, Partial<ChatMessage>, string]>([
  ["a companion's", {}, "Анна: Привет"],
  ["the user's own", { userId: "7" }, "Привет"],
  ["a stranger's", noCard, "Привет"],
  ["empty", none, ""],
  ["files", { ...noCard, ...none, fileSource }, "Файл"],
  ["files with a text", { ...noCard, fileSource }, "Привет"],
  ["a link", { ...noCard, ...none, buttonLinksSingle: { title: "", buttons: [] } }, "Действие"],
  [
    "what would be another's bill",
    { userId: 7, ...none, written: "[w://u]", buttonLinksSingle: { title: "", buttons: [] } },
    "[w://u]",
  ],
  ["a car", { ...noCard, buttonLinkCar: { uuid: "u", link: "l", host: "h" } }, "Ссылка на машину"],
  ["a question", { ...noCard, selectionsButton: { title: " Где? " } }, "Где?"],
  ["a login", { ...noCard, ...none, authLink: { uri: [] } }, "Действие"],
])("the last message in one line: %s", (_name, content, expected) => {
  const chats = { a: { key: "a", last_message: last(content) } };
  expect(list({ chats, companions: { 1: { name: "анна" } } })[0].lastMessage).toBe(expected);
});

test("a row tells the day, who types, and what became of the car", () => {
  const car = { uuid: "u", price: 1_300_000, prices: { calculated: { value: 1_200_000 } }, is_published: false };
  const chats = {
    a: { key: "a", car, context_type: "car_buy", last_message: last({ time: Date.now() - 800 * HOUR }) },
  };
  const companions = { 1: { name: "Анна" }, 2: { name: "Олег" } };
  const chat = { chats, companions, typingChats: { a: { 1: true, 2: true, 3: false } } };
  expect(list(chat)[0]).toMatchObject({
    data: expect.stringMatching(/^\d\d\.\d\d\.\d{4}$/),
    isTyping: true,
    nameTypingUser: "Олег",
    price: "Авто снято с продажи",
    avatarBadge: { type: "unpublished" },
    accessibilityLabel: "card_chat_u",
  });
  jest.replaceProperty(Config.config.boolean, "isShowUnpublishedBadgeInChatList", false);
  expect(list(chat)[0]).toMatchObject({ price: "1 200 000\u00a0₽", avatarBadge: { type: "none" } });
});
