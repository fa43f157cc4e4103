import { CHAT_SUPPORT_ID } from "@/library/constants/chat";
import { log } from "@/library/log";
import { subjectOfChat } from "@/library/Utils/cars";
import { isEmpty } from "@/library/Utils/objects";
import { getLoginType } from "@/library/Utils/status";
import { INFOCAR_CREATE_LOCAL_EVENT } from "@/modules/infocar/types";
import { perUser } from "@/store/memory";
import type { MethodRegistry } from "@/store/methods";
import { slIsMember } from "@/store/selectors/user";
import { watch } from "@/store/session";
import type { Action, GetState, Operation, RootState } from "@/store/types";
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
import { untilConnected } from "./connection";
import { keepMessages, loadAuthors, loadChat, loadMsg, markRead, showNewest } from "./history";
import { onLocalRequest } from "./localRequest";
import { countScreenToClose } from "./opened";
import { addCopy, fail, failForgotten, lookAfter, publish } from "./outbox";
import { report } from "./report";
import { subscribe } from "./subscribe";

const CAR = "car:";

/** Whatever opens a chat takes the place of the opening before. */
export const OPENING = "chat.onInit";

const NO_CHAT = { info: "targetIdChat not value" };

/**
 * One opening of a chat. For a user it takes these steps, for a guest only the last two, on what lies on the device:
 *
 * 1. `onInit` shows the chat that is most likely meant, as it is known, with what is to be said in it.
 * 2. Once there is a connection, `findOwn` asks which chat it is, or has it made.
 * 3. `loadOpen` loads what is new in it.
 * 4. What was asked for along with the chat is done: its errands. A message goes out, a callback is called, a bot begins.
 * 5. If a step fails, the user can try again. That does the errands that are left.
 */
interface Opening {
  /** As it was asked for. */
  readonly start: ChatStart;
  /** The same without the errands that were done. Only `take` changes it. */
  left: ChatStart;
  /** False once another chat was opened, or this one left. */
  isWanted(): boolean;
  isSameUser(): boolean;
  /** Whether the chat stood open in the end. A message that waits for it is sent then, or fails. */
  readonly isOpened: Promise<boolean>;
  /** Only the first call counts. */
  end(isOpened: boolean): void;
  readonly func: MethodRegistry;
}

function begin(start: ChatStart, func: MethodRegistry, getState: GetState): Opening {
  let end = (_isOpened: boolean) => {};
  const isOpened = new Promise<boolean>((resolve) => {
    end = resolve;
  });
  // A guest may sign in while his chat opens.
  const isWanted = watch(getState, { screen: "chat", latest: OPENING, login: true });
  return { start, left: start, isWanted, isSameUser: watch(getState), isOpened, end, func };
}

/** Each errand is taken by whoever does it: a new try must not do it twice. */
function take<Errand extends "send_message" | "callback">(opening: Opening, errand: Errand): ChatStart[Errand] {
  const { [errand]: taken, ...left } = opening.left;
  opening.left = left;
  return taken;
}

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

/** The chat that the server most likely names when it is asked for one about this car. */
const findLikely = ({ chat }: RootState, { context_type, car_info }: ChatStart): ChatChannel | undefined =>
  Object.values(chat.chats).find(
    ({ car, ...known }) => car?.uuid && car.uuid === car_info?.uuid && known.context_type === context_type,
  );

type Found = Pick<ChatChannel, "key" | "seq">;

/** A key from outside may be nobody's: what isn't known here is shown once the server has said that it knows it. */
const checkKey =
  (key: string, func: MethodRegistry): Operation<Promise<ChatChannel>> =>
  async (dispatch, getState) => {
    const { managerIdChat, messages, chats } = getState().chat;
    if (key !== managerIdChat && isEmpty(messages[key])) return dispatch(loadChat({ key }, func));
    return chats[key] ?? { key };
  };

/** A user's chat, which is made when there is none yet. */
const findOwn =
  ({ start, func }: Opening): Operation<Promise<Found | undefined>> =>
  async (dispatch, getState) => {
    const { id, car_id, chat_name, chat_photo, context_type, skip_welcome_message } = start;
    const known = findChat(getState(), start);
    if (known || id?.includes(CAR)) return known;
    if (!context_type) return id ? dispatch(checkKey(keyOf(getState(), id), func)) : undefined;

    const about = { car_id, chat_name, chat_photo, context_type, skip_welcome_message };
    const made = await dispatch(func.listchat.createChat(about, func));
    if (made && !getState().chat.chats[made.key]) {
      const created = {
        carID: made.car,
        topic: made.key,
        label: subjectOfChat(start.car_info?.is_new),
        context_type: made.context_type,
      };
      dispatch({ type: CHAT_ANALYTIC_CREATE_CHAT, payload: created });
    }
    return made;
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

/**
 * What is to be said stands in its chat at once, and goes out when that has been opened. In one that was left meanwhile it
 * fails, and its user can send it again.
 */
const prepareMessage =
  (key: string, opening: Opening): Operation =>
  (dispatch) => {
    const typed = take(opening, "send_message");
    if (!typed) return;
    const parcel = dispatch(addCopy(key, { typed }));
    void lookAfter(parcel, async () => {
      if (await opening.isOpened) await dispatch(publish(parcel, { type: "default" }, opening.func));
      else dispatch(fail(parcel));
    });
  };

/** Loads a chat that lies on the server, and does what was remembered for it; undefined when it was left meanwhile. */
const loadOpen =
  ({ key, seq: known = 0 }: Found, { start, isSameUser, func }: Opening): Operation<Promise<ChatChannel | undefined>> =>
  async (dispatch, getState) => {
    const isOpen = watch(getState, { chat: key });
    if (!isOpen()) return undefined;
    // Before the messages are loaded: else those that come in between would be missed.
    void dispatch(subscribe({ targetIdChat: key }, func));
    const sentBefore = getState().chat.messages[key];
    const loadUpTo = async (seq: number) => {
      const messages = await dispatch(loadMsg({ key, seq, isWanted: isOpen }, func));
      if (isOpen()) dispatch(showNewest(key, messages, sentBefore));
      else if (isSameUser()) dispatch(keepMessages(key, messages));
      return messages;
    };
    const learn = async () => {
      const channel = await dispatch(loadChat({ key }, func));
      if (isOpen()) dispatch(reportOpen(channel, start));
      return channel;
    };
    // Mostly there is nothing newer than what is known.
    const [channel, early] = await Promise.all([learn(), known ? loadUpTo(known) : []]);
    const { seq = 0 } = channel;
    const loaded = known && seq <= known ? early : await loadUpTo(seq);
    if (!isOpen()) return undefined;
    dispatch(markRead(key, loaded, func));
    dispatch(loadAuthors(loaded, func));
    await dispatch(onLocalRequest({ targetIdChat: key }, func));
    return isOpen() ? channel : undefined;
  };

const openOwn =
  (opening: Opening): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const found = await dispatch(findOwn(opening));
    if (!opening.isSameUser()) return;
    if (!found) throw NO_CHAT;
    const { key } = found;
    if (opening.isWanted()) dispatch(show(key));
    dispatch(prepareMessage(key, opening));
    let channel: ChatChannel | undefined;
    try {
      channel = await dispatch(loadOpen(found, opening));
    } finally {
      const callback = take(opening, "callback");
      // Also when the chat was left or its messages didn't come: what its user wants to say must not get lost.
      if (opening.isSameUser()) callback?.(key);
      if (channel) dispatch(startEmptyChat(channel, opening));
      opening.end(getState().chat.targetIdChat === key);
    }
  };

/** What was to be said in a chat that couldn't even be found waits for the next time. */
const rememberMessage =
  (opening: Opening): Operation =>
  (dispatch) => {
    const { car_info, context_type } = opening.start;
    const id = car_info?.uuid ?? context_type;
    const text = id && take(opening, "send_message");
    if (!text) return;
    const payload = { id, nameAction: "chat.onSendMessage", paramsAction: { text } };
    dispatch({ type: INFOCAR_CREATE_LOCAL_EVENT, payload });
  };

/** A guest's chat: one that he has, or one that is made on the device. */
const findGuestChat =
  ({ id = "", car_id, subject, context_type }: ChatStart, func: MethodRegistry): Operation<Promise<ChatChannel>> =>
  async (dispatch, getState) => {
    // They may not have come at the start.
    if (Object.keys(getState().chat.chats).length === 0) await dispatch(func.listchat.createLocalChat({}, func));
    const { chats } = getState().chat;
    if (chats[id]) return chats[id];
    const isNew = context_type && (car_id || subject);
    const made = isNew ? await dispatch(func.listchat.createLocalChat({ carId: car_id, subject }, func)) : undefined;
    const chat = made
      ? Object.values(made.chats ?? {})[0]
      : Object.values(chats).find((known) => context_type && known.context_type === context_type);
    if (!chat) throw NO_CHAT;
    return chat;
  };

/** Opens a chat that only lies on the device: a guest can read it, and what he says waits for his login. */
const openGuestChat =
  (opening: Opening): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { start, isWanted, func } = opening;
    const { id, car_id } = start;
    const text = id && take(opening, "send_message");
    if (text) {
      // Signed in, he has another chat about the same.
      const known = getState().chat.chats[id];
      const request = { idChat: known?.car?.uuid || known?.context_type || id, id: car_id || id, text };
      await dispatch(func.infocar.saveLocalMessage(request, func));
    }
    const chat = await dispatch(findGuestChat(start, func));
    if (!isWanted()) return;
    dispatch({ type: CHAT_SAVE_TARGET, payload: { id: chat.key } });
    dispatch(reportOpen(chat, start));
    dispatch({ type: CHAT_UPDATE, payload: { chats: { [chat.key]: chat } } });
  };

/** Shows at once what is known of the chat that is most likely meant. */
const showLikely =
  (opening: Opening): Operation =>
  (dispatch, getState) => {
    const known = findChat(getState(), opening.start);
    const shown = known ?? findLikely(getState(), opening.start);
    if (shown && !shown.isLocal) dispatch(show(shown.key));
    if (known && !known.isLocal) dispatch(prepareMessage(known.key, opening));
  };

/** Opens a chat in the screen that stands there already. */
export const onInit: Action<ChatStart> = (start, func) => async (dispatch, getState) => {
  const opening = begin(start, func, getState);
  const { isSameUser, isWanted } = opening;
  dispatch({ type: CHAT_LOAD_INIT_MESSAGE });
  if (slIsMember(getState())) {
    dispatch(showLikely(opening));
    await dispatch(untilConnected(func, isWanted));
  }
  try {
    if (isSameUser()) await dispatch(slIsMember(getState()) ? openOwn(opening) : openGuestChat(opening));
  } catch (error) {
    log("@func", "chat.onInit", error);
    if (isSameUser() && slIsMember(getState())) dispatch(rememberMessage(opening));
    if (isSameUser() && isWanted()) dispatch(reportFailure(opening, error));
  }
  opening.end(false);
  countScreenToClose();
};

/** What is left to be done of the last opening that failed. */
const failed = perUser<{ left: ChatStart }>(() => ({ left: {} }));

/** Opens the chat on screen once more, after a failure. */
export const onInitAgain: Action = (_params, func) => (dispatch) => dispatch(onInit(failed().left, func));

const reportFailure =
  ({ start, left, func }: Opening, error: unknown): Operation =>
  (dispatch, getState) => {
    failed().left = left;
    dispatch({ type: CHAT_LOAD_INIT_MESSAGE_FAILD, payload: { user: getState().user, info: error } });
    const { send_message, car_info, subject, from_label, ...told } = start;
    dispatch(report(func, "onInit", { options: left, infoF: { ...told, callback: Boolean(told.callback) }, error }));
  };
