import { CHAT_CAR_LOAN_NAME, CHAT_OSAGO_NAME, CHAT_SUPPORT_ID, CHAT_SUPPORT_NAME } from "@/library/constants/chat";
import { images } from "@/library/theme";
import { INFOCAR_CREATE_LOCAL_EVENT, INFOCAR_OPEN_CHAT } from "@/modules/infocar/types";
import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import {
  LISTCHAT_CREATE_LOCAL_CHAT,
  LISTCHAT_DELETE_BADGE,
  LISTCHAT_LOAD_BADGE_SUCCESS,
  LISTCHAT_LOAD_FONE_SUCCESS,
  LISTCHAT_LOAD_NEXT_CHATS_SUCCESS,
  LISTCHAT_LOAD_SUCCESS,
  LISTCHAT_MANAGER_MSQ_READ,
  LISTCHAT_NEW_BADGE,
  LISTCHAT_OWN_READ,
  LISTCHAT_REMOVE_LOCAL_CHATS,
  LISTCHAT_SYNC_SUCCESS,
  LISTCHAT_TYPING_IN_CHAT,
  LISTCHAT_UPDATE_CHAT,
  LISTCHAT_UPDATE_COMPANION_STATUS,
  LISTCHAT_UPDATE_COMPANIONS,
  LISTCHAT_UPDATE_MANAGER_CHAT_ID,
  LISTCHAT_UPDATE_TARGET_CHAT_ID,
} from "@/modules/listchat/types";
import { PROFILE_OPEN_SUPPORT } from "@/modules/profile/types";
import { APP_INIT, FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT, RESET_ROOT_STORAGE } from "@/store/app/types";
import { createReducer, takeOld } from "@/store/createReducer";
import { bySeq, isCopy, isKnown, replaceCopies } from "./copies";
import {
  CHAT_CLEAR_TARGET_ID,
  CHAT_CREATE_LOCAL_MSG_AWAIT,
  CHAT_CREATE_MSG,
  CHAT_DELETE_MSG,
  CHAT_DELETE_MSG_LOCAL_REGUEST,
  CHAT_ERROR_SEND_MSG,
  CHAT_INPUT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE_FAILD,
  CHAT_LOAD_INIT_MESSAGE_SUCCESS,
  CHAT_LOAD_MESSAGE_SUCCESS,
  CHAT_OPEN_CHAT,
  CHAT_REPEAT_SEND_MSG,
  CHAT_SAVE_TARGET,
  CHAT_UPDATE,
  CHAT_UPDATE_CAN_NOT_WRITE,
  CHAT_UPDATE_INFO_CAR_IN_MSG,
  CHAT_UPDATE_MSG,
  CHAT_UPDATE_SEND_AWAIT_MSG,
  type ChatChannel,
  type ChatSlice,
  type Companion,
  type MessageMap,
} from "./types";

const { IC_KAVO_CHAT: icon } = images;
const support: Companion = { name: CHAT_SUPPORT_NAME, avatar: typeof icon === "object" ? icon.uri : icon };

/** Later than any message: the support chat stands first. */
const ALWAYS_FIRST = 9_999_999_999_999;

/** Guests' chats were once kept under these names. */
const OLD_KEYS = [CHAT_SUPPORT_NAME, CHAT_OSAGO_NAME, CHAT_CAR_LOAN_NAME];

const initial: ChatSlice = {
  companions: { [CHAT_SUPPORT_ID]: support },
  chats: {},
  badge: {},
  attach: {},
  targetIdChat: "",
  infoCar: {},
  typingChats: {},
  messagesAwaitSend: {},
  managerIdChat: CHAT_SUPPORT_ID,
  targetMessages: {},
  seqInfoChat: { lastSeq: 0 },
  hasFailed: false,
  isTargetLocal: false,
  genId: 1,
  messages: {},
  localRequest: {},
};

type Entries<T> = Record<string, T>;

const without = <T>(entries: Entries<T>, ...keys: (string | number)[]): Entries<T> => {
  const dropped = new Set(keys.map(String));
  return Object.fromEntries(Object.entries(entries).filter(([key]) => !dropped.has(key)));
};

/** So many of a chat's messages are kept on the device; the others come from the server when they are looked for. */
const KEPT = 50;

const keepNewest = (messages: MessageMap = {}): MessageMap => {
  const all = Object.entries(messages);
  // Not at each new message.
  if (all.length <= 2 * KEPT) return messages;
  const stored = all.filter(([, message]) => !isCopy(message)).sort(([, one], [, other]) => bySeq(one, other));
  return Object.fromEntries([...all.filter(([, message]) => isCopy(message)), ...stored.slice(-KEPT)]);
};

/** Lays messages over those of a chat. */
const addMessages = (messages: Entries<MessageMap>, id: string, added: MessageMap): Entries<MessageMap> => ({
  ...messages,
  [id]: keepNewest({ ...messages[id], ...added }),
});

/** What only a running app can know. The picture's address may have changed with an update. */
const forgetRun = (state: ChatSlice): ChatSlice => ({
  ...state,
  companions: { ...state.companions, [CHAT_SUPPORT_ID]: support },
  targetIdChat: "",
  targetMessages: {},
  hasFailed: false,
  isTargetLocal: false,
  typingChats: {},
  infoCar: Object.fromEntries(Object.entries(state.infoCar).filter(([, car]) => Object.keys(car).length > 0)),
});

const leaveOpenChat = (state: ChatSlice): ChatSlice => ({
  ...state,
  targetIdChat: undefined,
  hasFailed: false,
  seqInfoChat: {},
  targetMessages: {},
});

const openTarget = (state: ChatSlice, { id }: { id: string }): ChatSlice => ({
  ...state,
  targetIdChat: id,
  // What is written to the support goes along when its chat gets a key.
  isTargetLocal: id !== CHAT_SUPPORT_ID && Boolean(state.chats[id]?.isLocal),
  targetMessages: keepNewest(state.messages[id]),
  badge: without(state.badge, id),
});

type WithChats = { chats?: Entries<ChatChannel> };

const addChats = (state: ChatSlice, { chats }: WithChats): ChatSlice =>
  chats ? { ...state, chats: { ...state.chats, ...chats } } : state;

const replaceChats = (state: ChatSlice, { chats }: WithChats): ChatSlice => (chats ? { ...state, chats } : state);

/** A chat that isn't listed yet comes whole with its page: a part of it would be a row without a name. */
const changeChat = (state: ChatSlice, key: string, change: (chat: ChatChannel) => Partial<ChatChannel>): ChatSlice => {
  const chat = state.chats[key];
  return chat ? { ...state, chats: { ...state.chats, [key]: { ...chat, ...change(chat) } } } : state;
};

const setWaiting = (state: ChatSlice, id: string, waiting: MessageMap): ChatSlice => ({
  ...state,
  messagesAwaitSend: { ...state.messagesAwaitSend, [id]: waiting },
});

const dropWaiting = (state: ChatSlice, { id, idChannel }: { id: number; idChannel: string }): ChatSlice =>
  setWaiting(state, idChannel, without(state.messagesAwaitSend[idChannel] ?? {}, id));

/** Messages find their own chat, whichever is on screen by now. */
const putMessages = (state: ChatSlice, id: string, messages: MessageMap): ChatSlice => ({
  ...state,
  targetMessages: state.targetIdChat === id ? { ...state.targetMessages, ...messages } : state.targetMessages,
  messages: addMessages(state.messages, id, messages),
});

/** Messages from the server take the place of the copies that were made here. */
const takeMessages = (state: ChatSlice, { messages, id }: { messages: MessageMap; id: string }): ChatSlice => {
  const [rest, given] = replaceCopies(state, id, messages);
  return putMessages(rest, id, given);
};

/** One that was deleted meanwhile stays so. */
const confirmSent = (state: ChatSlice, { localId, id }: { localId: number; id: string }): ChatSlice => {
  const message = state.messagesAwaitSend[id]?.[localId];
  if (!message) return state;
  const sent = { ...message, isNotSend: false, isErrorSend: false, isRead: false };
  const rest = dropWaiting(state, { id: localId, idChannel: id });
  return isKnown(sent, state.messages[id]) ? rest : putMessages(rest, id, { [localId]: sent });
};

/** What was written in the support chat before it had a key goes with it. */
const moveWaiting = ({ messagesAwaitSend }: ChatSlice, id: string): ChatSlice["messagesAwaitSend"] => {
  const { [CHAT_SUPPORT_ID]: early, ...others } = messagesAwaitSend;
  return early && id !== CHAT_SUPPORT_ID ? { ...others, [id]: { ...others[id], ...early } } : messagesAwaitSend;
};

const markFailed = (
  state: ChatSlice,
  { localId, targetIdChat }: { localId: number; targetIdChat: string },
): ChatSlice => {
  const waiting = state.messagesAwaitSend[targetIdChat];
  const message = waiting?.[localId];
  if (!message) return state;
  return setWaiting(state, targetIdChat, { ...waiting, [localId]: { ...message, isNotSend: true, isErrorSend: true } });
};

export const chat = createReducer<ChatSlice>(initial, {
  [APP_INIT]: forgetRun,
  [RESET_ROOT_STORAGE]: takeOld("chat"),
  [KAVOID_STEP_TWO_SUCCESS]: (state, payload) => (payload?.isAgain ? state : { ...state, badge: {} }),

  [CHAT_OPEN_CHAT]: leaveOpenChat,
  [INFOCAR_OPEN_CHAT]: leaveOpenChat,
  [PROFILE_OPEN_SUPPORT]: leaveOpenChat,
  [FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT]: leaveOpenChat,
  [CHAT_SAVE_TARGET]: openTarget,
  [LISTCHAT_UPDATE_TARGET_CHAT_ID]: openTarget,
  [CHAT_CLEAR_TARGET_ID]: (state) => ({ ...state, targetIdChat: "", hasFailed: false }),

  [CHAT_LOAD_INIT_MESSAGE]: (state) => (state.hasFailed ? { ...state, hasFailed: false } : state),
  [CHAT_LOAD_INIT_MESSAGE_FAILD]: (state) => ({ ...state, hasFailed: true }),
  [CHAT_LOAD_INIT_MESSAGE_SUCCESS]: (state, { messages, lastSeq, channel }) => {
    const [rest, targetMessages] = replaceCopies(state, channel, messages);
    return {
      ...rest,
      targetMessages,
      messages: { ...rest.messages, [channel]: targetMessages },
      seqInfoChat: { lastSeq },
    };
  },
  [CHAT_LOAD_MESSAGE_SUCCESS]: (state, { messages, lastSeq }) => {
    const [rest, given] = replaceCopies(state, state.targetIdChat ?? "", messages);
    return { ...rest, targetMessages: { ...rest.targetMessages, ...given }, seqInfoChat: { lastSeq } };
  },
  [CHAT_UPDATE_MSG]: (state, { messages, lastSeq }) => {
    const [rest, targetMessages] = replaceCopies(state, state.targetIdChat ?? "", messages);
    return { ...rest, targetMessages, seqInfoChat: lastSeq ? { lastSeq } : state.seqInfoChat };
  },
  [CHAT_INPUT_MESSAGE]: takeMessages,

  [CHAT_CREATE_LOCAL_MSG_AWAIT]: (state, { id, msg, genId }) => ({
    ...setWaiting(state, id, { ...state.messagesAwaitSend[id], ...msg }),
    genId,
  }),
  [CHAT_CREATE_MSG]: confirmSent,
  [CHAT_ERROR_SEND_MSG]: markFailed,
  [CHAT_REPEAT_SEND_MSG]: dropWaiting,
  [CHAT_DELETE_MSG]: dropWaiting,
  [CHAT_UPDATE_SEND_AWAIT_MSG]: (state, { msgs, id }) => setWaiting(state, id, msgs),

  [CHAT_UPDATE]: addChats,
  [LISTCHAT_LOAD_NEXT_CHATS_SUCCESS]: addChats,
  [LISTCHAT_LOAD_FONE_SUCCESS]: addChats,
  [LISTCHAT_SYNC_SUCCESS]: replaceChats,
  [LISTCHAT_LOAD_SUCCESS]: replaceChats,
  [LISTCHAT_UPDATE_CHAT]: (state, { chats, messages, id }) =>
    takeMessages(addChats(state, { chats }), { messages, id }),
  [LISTCHAT_CREATE_LOCAL_CHAT]: (state, { chats, messages = {}, badge }) => ({
    ...state,
    chats: { ...without(state.chats, ...OLD_KEYS), ...chats },
    messages: Object.entries(messages).reduce((all, [id, added]) => addMessages(all, id, added), state.messages),
    badge: { ...state.badge, ...badge },
  }),
  [LISTCHAT_REMOVE_LOCAL_CHATS]: (state, { local_chats }) => ({
    ...state,
    chats: without(state.chats, ...local_chats.map(({ key }) => key)),
    badge: {},
  }),
  [LISTCHAT_UPDATE_MANAGER_CHAT_ID]: (state, { managerIdChat, targetIdChat }) => ({
    ...state,
    managerIdChat,
    chats: without(state.chats, CHAT_SUPPORT_ID),
    targetIdChat: targetIdChat || state.targetIdChat,
    messagesAwaitSend: moveWaiting(state, managerIdChat),
    attach: { ...state.attach, [managerIdChat]: ALWAYS_FIRST },
  }),
  [CHAT_UPDATE_CAN_NOT_WRITE]: (state, { channel, client_can_not_write }) =>
    changeChat(state, channel, ({ bot_info }) => ({ bot_info: { ...bot_info, client_can_not_write } })),
  [LISTCHAT_MANAGER_MSQ_READ]: (state, { channel, seqread }) => changeChat(state, channel, () => ({ seqread })),

  [LISTCHAT_UPDATE_COMPANIONS]: (state, { id, info, date }) => ({
    ...state,
    companions: { ...state.companions, [id]: { ...info, date } },
  }),
  // Whoever isn't known yet comes with his card, which also tells this.
  [LISTCHAT_UPDATE_COMPANION_STATUS]: (state, { id, activity }) => {
    const known = state.companions[id];
    return known ? { ...state, companions: { ...state.companions, [id]: { ...known, activity } } } : state;
  },
  [LISTCHAT_TYPING_IN_CHAT]: (state, { channel, user, status }) => ({
    ...state,
    typingChats: { ...state.typingChats, [channel]: { ...state.typingChats[channel], [user]: status } },
  }),

  [LISTCHAT_NEW_BADGE]: (state, { channel }) => ({
    ...state,
    badge: { ...state.badge, [channel]: (state.badge[channel] ?? 0) + 1 },
  }),
  [LISTCHAT_DELETE_BADGE]: (state, { channel }) => {
    const count = (state.badge[channel] ?? 0) - 1;
    return { ...state, badge: count > 0 ? { ...state.badge, [channel]: count } : without(state.badge, channel) };
  },
  [LISTCHAT_LOAD_BADGE_SUCCESS]: (state, { badge }) => ({ ...state, badge }),
  [LISTCHAT_OWN_READ]: (state, { channel, seq }) => {
    const unread = Math.max(0, (state.chats[channel]?.seq ?? 0) - seq);
    if (unread >= (state.badge[channel] ?? 0)) return state;
    return { ...state, badge: unread ? { ...state.badge, [channel]: unread } : without(state.badge, channel) };
  },

  [CHAT_UPDATE_INFO_CAR_IN_MSG]: (state, { id, infoCar }) => ({
    ...state,
    infoCar: infoCar ? { ...state.infoCar, [id]: infoCar } : without(state.infoCar, id),
  }),
  [INFOCAR_CREATE_LOCAL_EVENT]: (state, { id, nameAction, paramsAction }) => ({
    ...state,
    localRequest: { ...state.localRequest, [id]: { nameAction, paramsAction } },
  }),
  [CHAT_DELETE_MSG_LOCAL_REGUEST]: (state, { id }) => ({ ...state, localRequest: without(state.localRequest, id) }),
});
