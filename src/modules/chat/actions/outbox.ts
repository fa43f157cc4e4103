import { CHAT_SUPPORT_ID } from "@/library/constants/chat";
import { parseObjectMsg, type SentFile } from "@/library/Utils/messages";
import { tryAgain } from "@/library/Utils/timing";
import { createQueues } from "@/library/Utils/turns";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { isAnswered, Socket } from "@/services/Socket";
import { perUser } from "@/store/memory";
import type { MethodRegistry } from "@/store/methods";
import { keepWritten } from "@/store/persist";
import { watch } from "@/store/session";
import type { GetState, Operation } from "@/store/types";
import { findNewest } from "../copies";
import {
  CHAT_CREATE_LOCAL_MSG_AWAIT,
  CHAT_CREATE_MSG,
  CHAT_ERROR_SEND_MSG,
  CHAT_UPDATE_SEND_AWAIT_MSG,
  type ChatFile,
  type ChatMessage,
  type MessageCompanion,
} from "../types";
import { takeMissed } from "./history";
import { msgEvent } from "./receipts";

/**
 * A message on its way into a chat. Its copy stands there at once, and is kept on the device until the server has it:
 *
 * | Its copy      | is                                | until                                               |
 * | ------------- | --------------------------------- | --------------------------------------------------- |
 * | waits         | looked after, see `lookAfter`     | `publish` has sent it: the message takes its place  |
 * | has failed    | `isErrorSend`                     | the user sends it again, or deletes it              |
 * | was forgotten | neither, since the app was closed | its chat opens: `failForgotten` says that it failed |
 */
export interface Parcel {
  key: string;
  copy: ChatMessage;
}

/** The support chat may be given its key while a message waits in it. */
const placeOf = (getState: GetState, key: string): string =>
  key === CHAT_SUPPORT_ID ? getState().chat.managerIdChat : key;

/** The message as it waits now; undefined once the server has it or the user has deleted it. */
export function findWaiting(getState: GetState, { key, copy }: Parcel): ChatMessage | undefined {
  const found = getState().chat.messagesAwaitSend[placeOf(getState, key)]?.[copy.id];
  // After a logout, the numbers begin anew.
  return found?.idG === copy.idG ? found : undefined;
}

interface Draft {
  /** As it was typed; empty for files. */
  typed: string;
  fileSource?: Record<string, ChatFile>;
  answer?: ChatMessage["answer"];
  uploaded?: SentFile[];
  firstTry?: number;
  after?: number;
  isErrorSend?: boolean;
}

/** No two messages are of the same moment: it tells them apart. */
// biome-ignore lint/plugin: a moment is taken once, whoever writes
let lastMoment = 0;

/** Optimistic: puts a message into a chat, to be seen there at once and kept until the server has it. */
export const addCopy =
  (key: string, draft: Draft): Operation<Parcel> =>
  (dispatch, getState) => {
    const { user, app, chat } = getState();
    const genId = chat.genId + 1;
    const now = Date.now();
    lastMoment = Math.max(now, lastMoment + 1);
    const { seqread } = chat.chats[key] ?? {};
    const copy: ChatMessage = {
      ...parseObjectMsg({ text: draft.typed }),
      ...draft,
      id: genId,
      idG: lastMoment,
      // Above what the other side has read.
      seq: seqread ? seqread + 2 : 1,
      time: now + app.deltaTimeServer,
      userId: String(user.id),
      isNotSend: true,
    };
    dispatch({ type: CHAT_CREATE_LOCAL_MSG_AWAIT, payload: { id: key, msg: { [genId]: copy }, genId } });
    keepWritten();
    return { key, copy };
  };

/** Notes how far a message has got; after a restart it goes on from there. */
export const note =
  (parcel: Parcel, progress: Pick<ChatMessage, "answer" | "uploaded" | "firstTry" | "lastTry" | "after">): Operation =>
  (dispatch, getState) => {
    const waiting = findWaiting(getState, parcel);
    if (!waiting) return;
    const msg = { [waiting.id]: { ...waiting, ...progress } };
    const payload = { id: placeOf(getState, parcel.key), msg, genId: getState().chat.genId };
    dispatch({ type: CHAT_CREATE_LOCAL_MSG_AWAIT, payload });
  };

/** Shows that a message didn't get through: the user can send it again. */
export const fail =
  (parcel: Parcel): Operation =>
  (dispatch, getState) => {
    if (!findWaiting(getState, parcel)) return;
    const payload = { localId: Number(parcel.copy.id), targetIdChat: placeOf(getState, parcel.key) };
    dispatch({ type: CHAT_ERROR_SEND_MSG, payload });
  };

/** The messages that somebody here looks after, by their moments. */
const underWay = perUser(() => new Set<ChatMessage["idG"]>());

export const isUnderWay = ({ idG }: ChatMessage): boolean => underWay().has(idG);

/** Until the work has ended, the message counts as on its way. */
export async function lookAfter({ copy }: Parcel, work: () => Promise<void>): Promise<void> {
  const own = underWay();
  own.add(copy.idG);
  try {
    await work();
  } finally {
    own.delete(copy.idG);
  }
}

/** Messages that nobody looks after any more, as after a restart, have failed. */
export const failForgotten =
  (key: string): Operation =>
  (dispatch, getState) => {
    const waiting = Object.entries(getState().chat.messagesAwaitSend[key] ?? {});
    if (waiting.every(([, copy]) => copy.isErrorSend || isUnderWay(copy))) return;
    const giveUp = (copy: ChatMessage) => ({
      ...copy,
      // The app may have been killed after it sent the message, and before that was stored.
      firstTry: copy.firstTry ?? copy.time,
      isErrorSend: true,
      isRead: false,
    });
    const msgs = waiting.map(([id, copy]) => [id, isUnderWay(copy) ? copy : giveUp(copy)]);
    dispatch({ type: CHAT_UPDATE_SEND_AWAIT_MSG, payload: { id: key, msgs: Object.fromEntries(msgs) } });
  };

/** One message of a chat is sent at a time. */
const inTurn = perUser(() => createQueues<string>());
interface Unsent {
  parcel: Parcel;
  send(): Promise<void>;
}
/** What is to be sent, in the order in which it was written. */
const unsent = perUser(() => new Set<Unsent>());

/** Takes in what the server has: a message may have arrived though the answer to it was lost. */
const lookForArrived =
  (key: string): Operation<Promise<void>> =>
  async (dispatch) => {
    const { seq = 0 } = await Socket.request("getChannelInfo", { key });
    const { amountMsgInPage: limit } = Config.getConstants("constantListing");
    dispatch(takeMissed(key, await Socket.request("loadHistory", { chan: key, seq, limit })));
  };

/** Tells a bot which of its answers was chosen, and when to come back. The answer itself follows as a message. */
export const tellBot =
  (topic: string, answer: string, later: ChatMessage["answer"], func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { id: user_id = "" } = getState().user;
    const { seq = 0 } = getState().chat.chats[topic] ?? {};
    await Socket.request("setButtonSelected", { user_id, topic, seq, answer });
    void dispatch(func.chat.delayCall({ ...later, user_id, topic }, func));
  };

interface Shipping {
  type: "default" | "document" | "images_pack";
  withText?: MessageCompanion;
}

/** One try to send a message that waits. After an earlier one it may have arrived, and need not be sent again. */
const trySending =
  (parcel: Parcel, { type }: Shipping, isSameUser: () => boolean, func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { key, copy } = parcel;
    const find = () => (isSameUser() ? findWaiting(getState, parcel) : undefined);
    const place = placeOf(getState, key);
    if (find()?.firstTry) await dispatch(lookForArrived(place));
    const answer = find()?.answer;
    if (answer) {
      await dispatch(tellBot(place, copy.typed ?? "", answer, func));
      dispatch(note(parcel, { answer: undefined }));
    }
    const waiting = find();
    if (!waiting) return;
    const lastTry = Date.now() + getState().app.deltaTimeServer;
    const { typed, uploaded, firstTry = lastTry } = waiting;
    dispatch(note(parcel, { firstTry, lastTry, after: findNewest(getState().chat.messages[place]) }));
    await Socket.request("publish", { _channel: place, text: typed, type, filesPack: uploaded });
    if (find()) dispatch({ type: CHAT_CREATE_MSG, payload: { localId: Number(copy.id), id: place } });
  };

/** Sends what was written in a chat up to this message. False when there is no connection: then the rest stays in line. */
const sendUpTo =
  (last: Unsent, line: Set<Unsent>, isWaiting: () => boolean): Operation<Promise<boolean>> =>
  async (dispatch) => {
    for (const one of line) {
      if (one.parcel.key !== last.parcel.key) continue;
      try {
        await tryAgain(one.send, Config.getConstants("socket").publishMsg, isWaiting);
      } catch (error) {
        if (!isAnswered(error)) return false;
        // One that the server refuses doesn't keep back the others.
        line.delete(one);
        dispatch(fail(one.parcel));
      }
      if (one === last) break;
    }
    return true;
  };

/**
 * Sends a message that waits: the server gets it once, or it is marked as failed. One that finds no connection goes out
 * before those that were written after it, or fails with them.
 */
export const publish =
  (parcel: Parcel, shipping: Shipping, func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { key } = parcel;
    const isSameUser = watch(getState);
    const isWaiting = () => isSameUser() && Boolean(findWaiting(getState, parcel));
    const own: Unsent = { parcel, send: () => dispatch(trySending(parcel, shipping, isSameUser, func)) };
    const line = unsent().add(own);
    const hasEnded = await inTurn()(key, () => dispatch(sendUpTo(own, line, isWaiting)));
    // Those written after it send it along in their turns: an empty turn comes after these.
    if (!hasEnded) await inTurn()(key, async () => {});
    const isRefused = !line.delete(own);
    if (isRefused) return;
    if (isWaiting()) dispatch(fail(parcel));
    else if (isSameUser()) dispatch(accompany(placeOf(getState, key), shipping.withText, func));
  };

/** Tells others of a message that has been sent. */
const accompany =
  (key: string, { SOCKET, EVENT }: MessageCompanion = {}, func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const { options, user, chat } = getState();
    if (!options.isAuth || user.id === undefined) return;
    const { context_type = "" } = chat.chats[key] ?? {};
    if (SOCKET) void dispatch(msgEvent({ ...SOCKET, targetIdChat: key, user_id: user.id, context_type }, func));
    if (EVENT) Analytics.namedEvent(EVENT.name, EVENT.eventParams);
  };
