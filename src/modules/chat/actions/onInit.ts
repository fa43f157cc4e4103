import { CHAT_SUPPORT_ID } from "@/library/constants/chat";
import { log } from "@/library/log";
import { getLoginType } from "@/library/Utils/status";
import { sleep } from "@/library/Utils/timing";
import { INFOCAR_CREATE_LOCAL_EVENT } from "@/modules/infocar/types";
import type { MethodRegistry } from "@/store/methods";
import { watchUser } from "@/store/session";
import type { Action, Operation, RootState } from "@/store/types";
import {
  CHAT_ANALYTIC_CREATE_CHAT,
  CHAT_ANALYTIC_OPEN_CHAT,
  CHAT_LOAD_INIT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE_FAILD,
  CHAT_SAVE_TARGET,
  CHAT_UPDATE,
  type ChatChannel,
  type ChatStart,
} from "../types";
import { findBot, startBot } from "./bots";
import { greetMessages, keepMessages, loadChat, loadMsg, showNewest } from "./history";
import { onLocalRequest } from "./localRequest";
import { beginOpening, countOpened } from "./opened";
import { addCopy, failForgotten } from "./outbox";
import { report } from "./report";
import { onSendMessage } from "./sending";
import { subscribe } from "./subscribe";

const MOST_WAITS = 20;
const WAIT_MS = 500;
const CAR = "car:";

const NO_CHAT = { info: "targetIdChat not value" };

/** Only users with a name have chats on the server. */
const isMember = ({ options, user }: RootState): boolean => options.isAuth && Boolean(user.given_name);

/** One opening of a chat. */
interface Opening {
  /** Without the message that is to be sent, once that is looked after. */
  start: ChatStart;
  /** False once another chat was opened, or this one left. */
  isWanted(): boolean;
  func: MethodRegistry;
}

/** Waits for the live channel; in the end the chat opens without it. */
const waitForConnection =
  ({ isWanted, func }: Opening): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const isOver = () => getState().app.isConnectSocket || !isMember(getState()) || !isWanted();
    if (isOver()) return;
    Promise.resolve(dispatch(func.app.initChat())).catch((error) => log("@func", "chat.onInit", error));
    for (let waits = 0; waits < MOST_WAITS && !isOver(); waits += 1) await sleep(WAIT_MS);
  };

/** The support chat gets its key with the first connection. */
const keyOf = ({ chat }: RootState, id: string): string => (id === CHAT_SUPPORT_ID ? chat.managerIdChat : id);

/** A chat that is in the list, by its key or its car. */
function findChat(state: RootState, { id, context_type }: ChatStart): ChatChannel | undefined {
  const { chats } = state.chat;
  if (id?.includes(CAR)) {
    const uuid = id.slice(id.indexOf(CAR) + CAR.length);
    return Object.values(chats).find(({ car }) => car?.uuid === uuid);
  }
  return id && id !== context_type ? chats[keyOf(state, id)] : undefined;
}

const labelOf = ({ is_new }: NonNullable<ChatStart["car_info"]> = {}): string => {
  if (is_new === undefined || is_new === null) return "is_not_car";
  return is_new ? "new_car_card" : "used_car_card";
};

/** The key of a user's chat, which is made when there is none yet. */
const findKey =
  ({ start, func }: Opening): Operation<Promise<string | undefined>> =>
  async (dispatch, getState) => {
    const { id, car_id, chat_name, chat_photo, context_type, skip_welcome_message } = start;
    const known = findChat(getState(), start);
    if (known || id?.includes(CAR)) return known?.key;
    if (!context_type) return id && keyOf(getState(), id);

    const about = { car_id, chat_name, chat_photo, context_type, skip_welcome_message };
    const made = await dispatch(func.listchat.createChat(about, func));
    if (made && !getState().chat.chats[made.key]) {
      const created = {
        carID: start.car_id,
        topic: made.key,
        label: labelOf(start.car_info),
        context_type: made.context_type,
      };
      dispatch({ type: CHAT_ANALYTIC_CREATE_CHAT, payload: created });
    }
    return made?.key;
  };

/** Shows a chat, with the messages that are kept of it. */
const show =
  (key: string): Operation =>
  (dispatch, getState) => {
    if (getState().chat.targetIdChat !== key) dispatch({ type: CHAT_SAVE_TARGET, payload: { id: key } });
    dispatch(failForgotten(key));
  };

const reportOpen =
  ({ car, context_type }: ChatChannel, { from_label }: ChatStart): Operation =>
  (dispatch, getState) => {
    const { options, user } = getState();
    const loginType = getLoginType(options.isAuth, user.kavo_id_hash);
    dispatch({
      type: CHAT_ANALYTIC_OPEN_CHAT,
      payload: { userId: user.id, carUuid: car?.uuid, isNew: car?.is_new, context_type, loginType, from_label },
    });
  };

/** An empty chat is begun by its bot. */
const startEmptyChat =
  (channel: ChatChannel, { start, func }: Opening): Operation =>
  (dispatch) => {
    const { key, seq = 0, car, context_type, bot_info } = channel;
    const desired_context_name = findBot(context_type);
    const context_name = bot_info?.context_name || start.context_name || desired_context_name;
    if (seq >= 1 || start.is_run_bot === false || !context_name) return;
    void dispatch(startBot({ id: car?.id ?? 0, context_name, desired_context_name, idChat: key }, func));
  };

/** Opens a chat that lies on the server. True when everything that was asked for in it has been done. */
const openOnServer =
  (key: string, opening: Opening): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { start, isWanted, func } = opening;
    const isOpen = () => getState().chat.targetIdChat === key;
    if (isWanted()) dispatch(show(key));
    if (!isOpen()) return false;

    // Before the messages are loaded: else those that come in between would be missed.
    void dispatch(subscribe({ targetIdChat: key }, func));
    const sentBefore = getState().chat.messages[key];
    const channel = await dispatch(loadChat({ key }, func));
    if (isOpen()) dispatch(reportOpen(channel, start));
    const loaded = await dispatch(loadMsg({ key, seq: channel.seq ?? 0, isWanted: isOpen }, func));
    if (!isOpen()) {
      dispatch(keepMessages(key, loaded));
      return false;
    }
    dispatch(showNewest(key, loaded, sentBefore));
    dispatch(greetMessages(key, loaded, func));
    await dispatch(onLocalRequest({ targetIdChat: key }, func));
    if (!isOpen()) return false;
    start.callback?.(key);
    dispatch(startEmptyChat(channel, opening));
    if (start.send_message) await dispatch(onSendMessage({ text: start.send_message, idChat: key }, func));
    return true;
  };

/** What was to be said in a chat that couldn't be opened waits for the next time, or stands in it as not sent. */
const keepUnsaid =
  (opening: Opening, key: string | undefined): Operation =>
  (dispatch) => {
    const { send_message: typed, car_info, context_type, ...start } = opening.start;
    const id = car_info?.uuid ?? context_type;
    if (!typed) return;
    if (key) {
      dispatch(addCopy(key, { typed, isErrorSend: true }));
    } else if (id) {
      const payload = { id, nameAction: "chat.onSendMessage", paramsAction: { text: typed } };
      dispatch({ type: INFOCAR_CREATE_LOCAL_EVENT, payload });
    } else return;
    opening.start = { ...start, car_info, context_type };
  };

const openOwn =
  (opening: Opening): Operation<Promise<void>> =>
  async (dispatch) => {
    let key: string | undefined;
    let isDone = false;
    try {
      key = await dispatch(findKey(opening));
      if (!key) throw NO_CHAT;
      isDone = await dispatch(openOnServer(key, opening));
    } finally {
      if (!isDone) dispatch(keepUnsaid(opening, key));
    }
  };

/** Opens a chat that only lies on the device: a guest can read it, and what he says waits for his login. */
const openGuestChat =
  ({ start, isWanted, func }: Opening): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { id = "", car_id, subject, context_type, send_message } = start;
    if (send_message && id) {
      const request = { idChat: id, id: car_id || id, text: send_message };
      await dispatch(func.infocar.saveLocalMessage(request, func));
    }
    const { chats } = getState().chat;
    let chat: ChatChannel | undefined = chats[id];
    if (!chat && context_type) {
      const offered =
        car_id || subject ? await dispatch(func.listchat.createLocalChat({ carId: car_id, subject }, func)) : undefined;
      chat = offered
        ? Object.values(offered.chats ?? {})[0]
        : Object.values(chats).find((known) => known.context_type === context_type);
    }
    if (!chat) throw NO_CHAT;
    if (!isWanted()) return;
    dispatch({ type: CHAT_SAVE_TARGET, payload: { id: chat.key } });
    dispatch(reportOpen(chat, start));
    dispatch({ type: CHAT_UPDATE, payload: { chats: { [chat.key]: chat } } });
  };

/** Opens a chat in the screen that stands there already. */
export const onInit: Action<ChatStart> = (start, func) => async (dispatch, getState) => {
  const opening: Opening = { start, isWanted: beginOpening(), func };
  const { isWanted } = opening;
  dispatch({ type: CHAT_LOAD_INIT_MESSAGE });
  if (isMember(getState())) {
    const known = findChat(getState(), start);
    if (known && !known.isLocal) dispatch(show(known.key));
    await dispatch(waitForConnection(opening));
  }
  const isSameUser = watchUser(getState);
  try {
    await dispatch(isMember(getState()) ? openOwn(opening) : openGuestChat(opening));
  } catch (error) {
    log("@func", "chat.onInit", error);
    if (isWanted() && isSameUser()) {
      dispatch({ type: CHAT_LOAD_INIT_MESSAGE_FAILD, payload: { user: getState().user, info: error } });
      const { send_message, car_info, subject, from_label, ...told } = start;
      const infoF = { ...told, callback: Boolean(told.callback) };
      dispatch(report(func, "onInit", { options: opening.start, infoF, error }));
    }
  }
  countOpened();
};
