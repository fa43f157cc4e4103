import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { arrayToMap, unique } from "@/library/Utils/lists";
import { createPages } from "@/library/Utils/pages";
import { functionLast } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { ClientTokenType } from "@/services/SecureStorage";
import { insist, Socket } from "@/services/Socket";
import { perUser } from "@/store/memory";
import type { MethodRegistry } from "@/store/methods";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import { bySeq, isCopy } from "../copies";
import {
  CHAT_INPUT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE_SUCCESS,
  CHAT_LOAD_MESSAGE,
  CHAT_LOAD_MESSAGE_FAILD,
  CHAT_LOAD_MESSAGE_SUCCESS,
  CHAT_UPDATE,
  CHAT_UPDATE_MSG,
  type ChatChannel,
  type ChatMessage,
  type MessageMap,
} from "../types";
import { onLocalRequest } from "./localRequest";
import { msgReed } from "./receipts";
import { report } from "./report";

const PAGE_PAUSE_MS = 300;
const BURST_MS = 500;

interface History {
  key: string;
  /** Of the newest message to load. */
  seq: number;
  limit?: number;
  /** Whether a failed request is worth another try. */
  isWanted?(): boolean;
}

const pageSize = (): number => Config.getConstants("constantListing").amountMsgInPage;

export const loadMsg: Action<History, Promise<ChatMessage[]>> =
  ({ key, seq, limit = pageSize(), isWanted }) =>
  async (_dispatch, getState) => {
    const load = () => Socket.request("loadHistory", { chan: key, limit, seq });
    return insist(load, isWanted ?? watch(getState));
  };

/** For a time when the live channel may not be connected yet. */
export const loadMsgHttp: Action<History, Promise<ChatMessage[]>> =
  ({ key, seq, limit = pageSize() }) =>
  async () =>
    RestV2.request("loadHistory", { data: { chan: key, limit, seq }, tokens: [ClientTokenType.JWT] });

/**
 * Shows a chat's newest messages in place of those that stand there. `sentBefore` had been sent when they were asked
 * for: the server's own copies are among them, or older than them.
 */
export const showNewest =
  (key: string, messages: readonly ChatMessage[], sentBefore: MessageMap = {}): Operation =>
  (dispatch, getState) => {
    const kept = getState().chat.messages[key] ?? {};
    const loaded = [...messages].sort(bySeq);
    const newest = loaded.at(-1)?.seq ?? 0;
    // What has come or gone out since then isn't in the answer.
    const since = Object.values(kept).filter((message) =>
      isCopy(message) ? !sentBefore[message.id] : Number(message.seq) > newest,
    );
    dispatch({
      type: CHAT_LOAD_INIT_MESSAGE_SUCCESS,
      payload: {
        messages: loaded.length > 0 ? arrayToMap([...loaded, ...since], "id") : kept,
        lastSeq: loaded[0]?.seq ?? 0,
        channel: key,
      },
    });
  };

/** Adds messages to a chat, whichever is open. */
export const keepMessages =
  (key: string, messages: readonly ChatMessage[]): Operation =>
  (dispatch) =>
    void dispatch({ type: CHAT_INPUT_MESSAGE, payload: { id: key, messages: arrayToMap(messages, "id") } });

/** Takes the messages that a push is about, unless their chat has loaded its newest ones by now. */
export const saveMsg: Action<{ key: string; msgResponse: ChatMessage[] }> =
  ({ key, msgResponse }) =>
  async (dispatch, getState) => {
    const { targetIdChat, seqInfoChat } = getState().chat;
    if (targetIdChat === key && seqInfoChat.lastSeq) return;
    const isOtherOpen = targetIdChat && targetIdChat !== key;
    dispatch(isOtherOpen ? keepMessages(key, msgResponse) : showNewest(key, msgResponse));
  };

/** Learns what the server says of a chat now. */
export const loadChat: Action<{ key: string }, Promise<ChatChannel>> =
  ({ key }, func) =>
  async (dispatch, getState) => {
    const isSameUser = watch(getState);
    const channel = (await dispatch(func.listchat.loadInfoChannel({ id: key }, func))) ?? { key };
    if (isSameUser()) dispatch({ type: CHAT_UPDATE, payload: { chats: { [key]: channel } } });
    return channel;
  };

/** Adds the newest messages to those that are there: some may have been missed without a connection. */
export const takeMissed =
  (key: string, loaded: readonly ChatMessage[]): Operation =>
  (dispatch, getState) => {
    const { targetIdChat, targetMessages, seqInfoChat } = getState().chat;
    const shown = new Set(Object.values(targetMessages).flatMap((message) => (isCopy(message) ? [] : message.seq)));
    const lowest = Math.min(...loaded.flatMap(({ seq }) => seq ?? []));
    // Older pages follow on the oldest message shown: nothing would ever fill a gap above it.
    const isJoined = Boolean(seqInfoChat.lastSeq) && (shown.has(lowest) || shown.has(lowest - 1));
    const isGap = targetIdChat === key && loaded.length > 0 && !isJoined;
    dispatch(isGap ? showNewest(key, loaded) : keepMessages(key, loaded));
  };

/** Tells the other side that the newest message was read. */
export const markRead =
  (key: string, loaded: readonly ChatMessage[], func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const { id = "" } = getState().user;
    const seq = Math.max(0, ...loaded.map((message) => message.seq ?? 0));
    if (seq) void dispatch(msgReed({ user_id: id, user_event_id: id, channel: key, seq }, func));
  };

/** Learns who wrote the messages, and those that they quote. */
export const loadAuthors =
  (loaded: readonly ChatMessage[], func: MethodRegistry): Operation =>
  (dispatch) => {
    const quoted = loaded.flatMap((message) => message.reply_at_payload ?? []);
    const arrayId = unique([...loaded, ...quoted].map(({ userId }) => userId));
    void dispatch(func.listchat.loadInfoUser({ arrayId }, func));
  };

/** Brings the open chat up to date once the connection is back. */
export const syncMsg: Action = (_params, func) => async (dispatch, getState) => {
  const { targetIdChat: key } = getState().chat;
  if (!key) return;
  const isSameUser = watch(getState);
  const isOpen = watch(getState, { chat: key });
  try {
    const { seq = 0 } = await dispatch(loadChat({ key }, func));
    const loaded = await dispatch(loadMsg({ key, seq, isWanted: isOpen }, func));
    if (isSameUser()) dispatch(takeMissed(key, loaded));
    if (!isOpen()) return;
    dispatch(markRead(key, loaded, func));
    dispatch(loadAuthors(loaded, func));
    await dispatch(onLocalRequest({ targetIdChat: key }, func));
  } catch (error) {
    log("@func", "chat.syncMsg", error);
  }
};

interface OlderMessages {
  /** Everything from this message on; else one page. */
  seq?: number;
  callback?(): void;
}

const loadOlder: Action<OlderMessages> = (params, func) => async (dispatch, getState) => {
  const { seq, callback } = params;
  const { options, chat } = getState();
  const { targetIdChat: key } = chat;
  const { lastSeq = 0 } = chat.seqInfoChat;
  if (!options.isAuth || !key || lastSeq <= 1) return;
  const isOpen = watch(getState, { chat: key });
  dispatch({ type: CHAT_LOAD_MESSAGE });
  try {
    const limit = seq === undefined ? undefined : lastSeq - seq + 1;
    const page = await dispatch(loadMsg({ key, seq: lastSeq, limit, isWanted: isOpen }, func));
    const { lastSeq: lowest = 0 } = getState().chat.seqInfoChat;
    if (!isOpen() || lowest === 0 || lowest > lastSeq) {
      // The page no longer joins what is shown.
      dispatch({ type: CHAT_LOAD_MESSAGE_FAILD });
      return;
    }
    if (page.length === 0) throw new Error("The server has no such messages");
    dispatch({
      type: CHAT_LOAD_MESSAGE_SUCCESS,
      payload: {
        messages: { ...getState().chat.targetMessages, ...arrayToMap(page, "id") },
        lastSeq: Math.min(lowest, ...page.flatMap((message) => message.seq ?? [])),
      },
    });
    callback?.();
  } catch (error) {
    dispatch({ type: CHAT_LOAD_MESSAGE_FAILD, payload: { error } });
    if (isOpen()) dispatch(report(func, "onLoadMsg", { options: params, error }));
  }
};

const pages = perUser(() => createPages(PAGE_PAUSE_MS));

export const onLoadMsg: Action<OlderMessages> = (params, func) => async (dispatch, getState) => {
  const { targetIdChat: key } = getState().chat;
  const isOpen = watch(getState, { chat: key });
  const load = async () => {
    if (isOpen()) await dispatch(loadOlder(params, func));
  };
  if (params.seq === undefined) await pages()(load, key);
  else await load();
};

/** Messages that came live and haven't been loaded since. */
const live = perUser(() => ({ notLoaded: 0 }));

/** Loads what came live once more, after a burst of messages: only then their server ids are known. */
export const updateMsg: Action<{ seq: number; targetChannel: string }> =
  (params, func) => async (dispatch, getState) => {
    const { seq, targetChannel: key } = params;
    const isOpen = watch(getState, { chat: key });
    const count = live();
    count.notLoaded += 1;
    const load = async () => {
      try {
        const loaded = await dispatch(loadMsg({ key, seq, limit: count.notLoaded, isWanted: isOpen }, func));
        count.notLoaded = 0;
        if (!isOpen()) return;
        const messages = { ...getState().chat.targetMessages, ...arrayToMap(loaded, "id") };
        dispatch({ type: CHAT_UPDATE_MSG, payload: { messages } });
      } catch (error) {
        if (isOpen()) dispatch(report(func, "updateMsg", { options: params, error }));
      }
    };
    functionLast("chat.updateMsg", load, BURST_MS);
  };
