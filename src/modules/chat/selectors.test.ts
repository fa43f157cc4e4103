import { makeTestStore, restoreSlices } from "@/start/testStore";
import type { RootState } from "@/store/types";
import {
  slBotRun,
  slCurrentMessageList,
  slInfoChatForHeader,
  slInputInfo,
  slMessageList,
  slShowInput,
  slTypingTargetChat,
} from "./selectors";
import type { ChatChannel, ChatMessage, ChatSlice, MessageContent, MessageMap } from "./types";

const ME = 7;
const mapOf = (messages: ChatMessage[]): MessageMap => Object.fromEntries(messages.map((one) => [one.id, one]));
const message = (id: string | number, content?: Partial<ChatMessage>): ChatMessage => ({
  id,
  time: 1,
  userId: "1",
  text: { text: "Да" },
  ...content,
});

interface Shown extends Partial<ChatSlice> {
  isAuth?: boolean;
  record?: Partial<ChatChannel>;
  list?: ChatMessage[];
}

function show({ isAuth = true, record, list = [], ...chat }: Shown, store = makeTestStore()): RootState {
  const chats = { a: { key: "a", ...record } };
  return restoreSlices(store, {
    options: { isAuth },
    user: { id: ME },
    chat: { targetIdChat: "a", chats, targetMessages: mapOf(list), ...chat },
  });
}

/** A chat whose newest message holds only this. */
const showContent = (content: Partial<MessageContent>, more?: Shown) =>
  show({ list: [message("m", { text: { text: "" }, ...content })], ...more });

const file = (fileType?: string) => ({ id: 0, uri: "f", fileType, properties: { name: "f" } });
const buttons = [{ message: "Да", text: "yes", link: "l1", links: [{ url: "l2" }], delay_call_name: "later" }, {}];
const car = { brand: "LADA", model: "Granta", images: [{ urls: { url_preview: "small" } }] };

test.each<[string, Partial<MessageContent>, object | undefined, Shown?]>([
  [
    "files by their kind",
    { fileSource: { 0: file("image/png"), 1: file("video/x-msvideo"), 2: file("application/pdf"), 3: file() } },
    {
      type: "file",
      imgList: [{ id: "0" }],
      videoList: [],
      docList: [{ id: "2" }],
      anyFileList: [{ id: "1" }, { id: "3" }],
    },
  ],
  ["no files", { fileSource: {} }, undefined],
  ["a request for a code", { mask: { title: "Код", mask: "000" } }, { type: "mask", title: "Код", mask: "000" }],
  ["links", { buttonLinksSingle: { title: "Счет", buttons: [] } }, { type: "buttonLinksSingle", title: "Счет" }],
  [
    "a car",
    { buttonLinkCar: { uuid: "u", link: "l", host: "h" } },
    { photo: "small", name: "LADA Granta", info: "LADA Granta 2020 года\nза 1 200 000 рублей" },
    { infoCar: { u: { ...car, year: 2020, price: 1_200_000 } } },
  ],
  ["a car that isn't there yet", { buttonLinkCar: { uuid: "u", link: "l", host: "h" } }, { type: "carLink", info: "" }],
  [
    "a question to the user",
    { selectionsButton: { title: "", buttons, for_user_ids: ["7"], buttonStyle: "SUGGEST" } },
    {
      type: "suggest",
      actionList: [
        { id: 0, text: "Да", arg: { text: "yes", links: [{ url: "l1" }, { url: "l2" }], delay_call_name: "later" } },
        { id: 1, text: "", arg: { text: "", links: [] } },
      ],
    },
  ],
  [
    "one without a style",
    { selectionsButton: { title: "", for_user_ids: ["7"] } },
    { type: "fastAction", actionList: [] },
  ],
  ["a question to somebody else", { selectionsButton: { title: "", buttons, for_user_ids: ["8"] } }, undefined],
  ["one to nobody", { selectionsButton: { title: "", buttons } }, undefined],
  ["a login", { authLink: { uri: [{ url: "l" }] } }, { type: "kavoIdAuthButton", uri: [{ url: "l" }] }],
])("what a message shows: %s", (_name, content, widget, more = {}) => {
  const [shown] = slMessageList(showContent(content, more));
  if (widget) expect(shown.widget).toMatchObject(widget);
  else expect(shown).toBeUndefined();
});

test("messages come newest first, with those on their way; what has nothing to show is left out", () => {
  const list = [
    message("old", { seq: 1, time: 5 }),
    message("seen", { seq: 10, time: 20, userId: ME }),
    message("unseen", { seq: 11, time: 20, userId: ME }),
    message(3, { time: 30, text: { text: "пришло" }, isNotSend: false }),
    message("blank", { text: { text: " \n" } }),
    JSON.parse('{"id":"","isNotSend":false}'),
  ];
  const failed = message(4, { seq: 5, time: 40, userId: ME, isNotSend: true, isErrorSend: true });
  const waiting = [message(3, { time: 40 }), failed];
  const state = show({ list, messagesAwaitSend: { a: mapOf(waiting) }, record: { seqread: 10 } });
  expect(slMessageList(state).map(({ _id, isRead, isErrorSend }) => [_id, isRead, isErrorSend])).toEqual([
    [4, false, true],
    [3, false, false],
    ["unseen", false, false],
    ["seen", true, false],
    ["old", true, false],
  ]);
});

test("a sender has his own picture, else that of the chat; what he answers is shown with him", () => {
  const companions = { 1: { name: "Анна", avatar: "anna", activity: "online" }, 2: { name: "Олег" } };
  const quoted = message("q", { userId: 1, text: { text: "Когда?" } });
  const state = show({
    companions,
    record: { avatar: "chat" },
    list: [message("m", { userId: 2, reply_at_payload: quoted })],
  });
  expect(slMessageList(state)[0]).toMatchObject({
    user: { _id: 2, name: "Олег", avatar: "chat" },
    reply: { _id: "q", text: "Когда?", user: { name: "Анна", avatar: "anna", activity: "online" } },
  });
});

test("a new message leaves the others as they were, and news of other chats the whole list", () => {
  const store = makeTestStore();
  const list = [message("a", { seq: 1 }), message("b", { userId: ME, seq: 2 })];
  const before = slCurrentMessageList(show({ list }, store));
  const companions = { 2: { name: "Олег" } };
  expect(slCurrentMessageList(show({ list, companions, record: { name: "Чат" } }, store))).toBe(before);

  const after = slCurrentMessageList(
    show({ list: [...list, message("c", { time: 2 })], record: { seqread: 1 } }, store),
  );
  expect(after.map(({ _id }) => _id)).toEqual(["c", "b", "a"]);
  expect(after[1]).toBe(before[0]);
  expect([before[1].isRead, after[2].isRead]).toEqual([false, true]);
});

test("a guest is asked to sign in, whatever the chat says", () => {
  const state = show({ isAuth: false });
  expect(slMessageList(state)).toMatchObject([{ _id: 2, isSystem: true, widget: { type: "fastAction" } }]);
  expect(slInputInfo(state)).toMatchObject({ actionList: [{ text: "Войти", methodName: "onOpenKavoId" }] });
  expect(slShowInput(state)).toBe(false);
});

test.each<[mask: string, validator: string | undefined, expected: object]>([
  ["000-000", undefined, { mask: "000-000", validator: undefined }],
  ["dd.mm.yyyy", "dd.mm.yyyy", { mask: "00.00.0000", validator: "date" }],
  ["000", "^\\d+$", { mask: "000", validator: /^\d+$/ }],
  ["^(", "a$(", { mask: undefined, validator: undefined }],
])("an answer to the mask %p is checked by %p", (mask, validator, expected) => {
  const state = showContent({ mask: { title: "Дата", mask, validator, keyboardType: "" } });
  const simple = { type: "simpleInput", placeholder: "Дата", keyboardType: undefined };
  expect(slInputInfo(state)).toEqual({ ...simple, ...expected });
  expect(slShowInput(state)).toBe(true);
});

test("nobody writes where a bot offers answers, or where the chat doesn't let him", () => {
  const question = { selectionsButton: { title: "Где?", for_user_ids: ["7"] } };
  expect(slShowInput(showContent(question))).toBe(false);
  expect(slShowInput(show({ record: { bot_info: { client_can_not_write: true } } }))).toBe(false);
  expect(slShowInput(show({ targetIdChat: undefined }))).toBe(true);
});

test("the header tells what the chat is about, or that it waits for the server", () => {
  const store = makeTestStore();
  const about = {
    name: "LADA",
    car: { ...car, price: 1_300_000, prices: { calculated: { value: 1_200_000 } } },
    bot_info: { can_be_restarted: true },
  };
  const state = show({ record: about, typingChats: { a: { 1: false, 2: true } } }, store);
  expect(slInfoChatForHeader(state)).toEqual({
    isManagerChat: false,
    titleChat: "LADA",
    subtitleChat: "1 200 000\u00a0₽",
    imgCarChat: "small",
  });
  expect([slBotRun(state), slTypingTargetChat(state)]).toEqual([true, true]);
  const waiting = restoreSlices(store, { app: { isLoaderConnectSocket: true } });
  expect(slInfoChatForHeader(waiting).subtitleChat).toBe("Поиск соединения …");
  const unknown = show({ targetIdChat: "b" });
  expect(slInfoChatForHeader(unknown)).toMatchObject({ isManagerChat: true, titleChat: "Чат" });
  expect([slBotRun(unknown), slTypingTargetChat(unknown)]).toEqual([false, false]);
});
