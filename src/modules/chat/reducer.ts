import { PROFILE_LOGOUT, PROFILE_OPEN_SUPPORT } from "@/modules/profile/types";
import { APP_INIT, FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT, RESET_ROOT_STORAGE } from "@/store/app/types";
import { createReducer, takeOld } from "@/store/createReducer";
import { CHAT_OPEN_CHAT, type ChatSlice } from "./types";

const initial: ChatSlice = {
  companions: {},
  chats: {},
  badge: {},
  attach: {},
  targetIdChat: "",
  infoCar: {},
  typingChats: {},
  messagesAwaitSend: {},
  managerIdChat: "common",
  targetMessages: {},
  seqInfoChat: { lastSeq: 0 },
  genId: 1,
  messages: {},
  localRequest: {},
};

const leaveOpenChat = (state: ChatSlice): ChatSlice => ({
  ...state,
  targetIdChat: undefined,
  seqInfoChat: {},
  targetMessages: {},
});

export const chat = createReducer<ChatSlice>(initial, {
  [APP_INIT]: (state) => ({ ...state, targetIdChat: "", targetMessages: {} }),
  [CHAT_OPEN_CHAT]: leaveOpenChat,
  [FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT]: leaveOpenChat,
  [PROFILE_OPEN_SUPPORT]: leaveOpenChat,
  [PROFILE_LOGOUT]: () => initial,
  [RESET_ROOT_STORAGE]: takeOld("chat"),
});
