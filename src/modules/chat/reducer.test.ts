import {
  LISTCHAT_CREATE_LOCAL_CHAT,
  LISTCHAT_DELETE_BADGE,
  LISTCHAT_MANAGER_MSQ_READ,
  LISTCHAT_NEW_BADGE,
  LISTCHAT_REMOVE_LOCAL_CHATS,
  LISTCHAT_TYPING_IN_CHAT,
  LISTCHAT_UPDATE_COMPANION_STATUS,
  LISTCHAT_UPDATE_MANAGER_CHAT_ID,
} from "@/modules/listchat/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { makeTestStore, send } from "@/start/testStore";
import { APP_INIT, RESTORE_SLICE } from "@/store/app/types";
import type { ActionType, Payloads } from "@/store/payloads";
import {
  CHAT_CREATE_LOCAL_MSG_AWAIT,
  CHAT_CREATE_MSG,
  CHAT_DELETE_MSG,
  CHAT_ERROR_SEND_MSG,
  CHAT_INPUT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE_SUCCESS,
  CHAT_OPEN_CHAT,
  CHAT_SAVE_TARGET,
  CHAT_UPDATE_INFO_CAR_IN_MSG,
  CHAT_UPDATE_MSG,
  type ChatMessage,
} from "./types";

const message = (id: number, more?: Partial<ChatMessage>): ChatMessage => ({
  id,
  time: id,
  userId: 7,
  text: { text: `№${id}` },
  ...more,
});

function start() {
  const store = makeTestStore();
  return {
    chat: () => store.getState().chat,
    take<T extends ActionType>(type: T, payload?: Payloads[T]) {
      send(store, type, payload);
      return store.getState().chat;
    },
  };
}

test("an opened chat starts with what is kept of it, and its unread messages are read", () => {
  const { take } = start();
  take(LISTCHAT_NEW_BADGE, { channel: "a" });
  take(LISTCHAT_NEW_BADGE, { channel: "b" });
  take(CHAT_INPUT_MESSAGE, { id: "a", messages: { 1: message(1) } });
  take(CHAT_OPEN_CHAT);
  expect(take(CHAT_SAVE_TARGET, { id: "a" })).toMatchObject({
    targetIdChat: "a",
    targetMessages: { 1: message(1) },
    badge: { b: 1 },
  });
  take(CHAT_LOAD_INIT_MESSAGE_SUCCESS, { channel: "a", messages: { 2: message(2) }, lastSeq: 5 });
  const updated = take(CHAT_UPDATE_MSG, { messages: { 3: message(3) }, lastSeq: 0 });
  expect(updated).toMatchObject({ seqInfoChat: { lastSeq: 5 }, messages: { a: { 2: message(2) } } });
  expect(Object.keys(updated.targetMessages)).toEqual(["3"]);
});

test("a message that is confirmed late, fails or comes live stays in its own chat", () => {
  const { take } = start();
  const waiting = { 2: message(2, { isNotSend: true }), 3: message(3, { isNotSend: true }), 4: message(4) };
  take(CHAT_CREATE_LOCAL_MSG_AWAIT, { id: "a", msg: waiting, genId: 4 });
  take(CHAT_SAVE_TARGET, { id: "b" });
  take(CHAT_CREATE_MSG, { id: "a", localId: 2 });
  take(CHAT_INPUT_MESSAGE, { id: "a", messages: { 9: message(9) } });
  take(CHAT_ERROR_SEND_MSG, { targetIdChat: "a", localId: 3 });
  const state = take(CHAT_DELETE_MSG, { idChannel: "a", id: 4 });
  expect(state.targetMessages).toEqual({});
  expect(state.messages.a).toEqual({
    2: message(2, { isNotSend: false, isErrorSend: false, isRead: false }),
    9: message(9),
  });
  expect(state.messagesAwaitSend.a).toEqual({ 3: message(3, { isNotSend: true, isErrorSend: true }) });

  // Deleted while it was on its way.
  expect(take(CHAT_CREATE_MSG, { id: "a", localId: 4 })).toBe(state);
  expect(take(CHAT_ERROR_SEND_MSG, { targetIdChat: "a", localId: 4 })).toBe(state);

  take(CHAT_SAVE_TARGET, { id: "a" });
  expect(Object.keys(take(CHAT_CREATE_MSG, { id: "a", localId: 3 }).targetMessages)).toEqual(["2", "3", "9"]);
});

test("a sent message shows once, also when another window of the browser has stored it before this one learns of it", () => {
  const { take } = start();
  take(CHAT_SAVE_TARGET, { id: "a" });
  const copy = message(2, { typed: "№20", text: { text: "№20" }, firstTry: 1 });
  take(CHAT_CREATE_LOCAL_MSG_AWAIT, { id: "a", msg: { 2: copy }, genId: 2 });
  const { messages } = take(CHAT_CREATE_MSG, { id: "a", localId: 2 });
  const arrived = { 20: message(20) };
  const members = { messages: { a: { ...messages.a, ...arrived } } };
  take(RESTORE_SLICE, { key: "chat", members, isAgain: true });
  const state = take(CHAT_INPUT_MESSAGE, { id: "a", messages: arrived });
  expect([state.targetMessages, state.messages.a]).toEqual([arrived, arrived]);
});

test("a restart forgets what only a running app knows; a logout forgets everything", () => {
  const { take, chat } = start();
  const initial = chat();
  take(LISTCHAT_TYPING_IN_CHAT, { channel: "a", user: 1, status: true });
  take(CHAT_UPDATE_INFO_CAR_IN_MSG, { id: "loading", infoCar: {} });
  take(CHAT_UPDATE_INFO_CAR_IN_MSG, { id: "known", infoCar: { price: 5 } });
  take(CHAT_SAVE_TARGET, { id: "a" });
  expect(take(APP_INIT)).toEqual({ ...initial, infoCar: { known: { price: 5 } } });
  expect(take(PROFILE_LOGOUT)).toEqual(initial);
});

test("guests' chats give way to the user's own, and the support chat gets its key", () => {
  const { take } = start();
  const chats = { common: { key: "common" }, osago: { key: "osago" }, Велора: { key: "Велора" } };
  take(LISTCHAT_CREATE_LOCAL_CHAT, { chats, badge: { common: 1 } });
  expect(Object.keys(take(LISTCHAT_CREATE_LOCAL_CHAT, {}).chats)).toEqual(["common", "osago"]);
  expect(take(LISTCHAT_REMOVE_LOCAL_CHATS, { local_chats: [chats.osago] })).toMatchObject({ badge: {} });
  take(CHAT_SAVE_TARGET, { id: "x" });
  expect(take(LISTCHAT_UPDATE_MANAGER_CHAT_ID, { managerIdChat: "k", targetIdChat: "" })).toMatchObject({
    managerIdChat: "k",
    targetIdChat: "x",
    chats: {},
    attach: { k: 9_999_999_999_999 },
  });
});

test("counts end at none, and news of strangers make no empty rows", () => {
  const { take } = start();
  take(LISTCHAT_NEW_BADGE, { channel: "a" });
  expect(take(LISTCHAT_DELETE_BADGE, { channel: "a" }).badge).toEqual({});
  expect(take(LISTCHAT_DELETE_BADGE, { channel: "a" }).badge).toEqual({});
  expect(take(LISTCHAT_MANAGER_MSQ_READ, { channel: "a", seqread: 5 }).chats).toEqual({});
  expect(take(LISTCHAT_UPDATE_COMPANION_STATUS, { id: 5, activity: "online" }).companions).not.toHaveProperty("5");
});
