import { CreditRequest, type Id } from "@/api";
import { log } from "@/library/log";
import { toCamelcaseKeysData } from "@/library/Utils/objects";
import { fields, flag, id, map, number, type Of, record, type Shape, text } from "@/library/Utils/shapes";
import { functionLast } from "@/library/Utils/timing";
import { CHAT_UPDATE_CAN_NOT_WRITE } from "@/modules/chat/types";
import { Config } from "@/services/Config";
import { Socket } from "@/services/Socket";
import { perUser } from "@/store/memory";
import type { MethodRegistry } from "@/store/methods";
import { watch } from "@/store/session";
import type { Action, Dispatch, GetState } from "@/store/types";
import {
  LISTCHAT_DELETE_BADGE,
  LISTCHAT_MANAGER_MSQ_READ,
  LISTCHAT_NEW_BADGE,
  LISTCHAT_OWN_READ,
  LISTCHAT_TYPING_IN_CHAT,
  LISTCHAT_UPDATE_COMPANION_STATUS,
} from "../types";
import { updateChat } from "./list";

const Event = record({ name: text });
/** Where something happened, and who did it. */
const inChat = { channel: text };
const byUser = { user_id: id };
const Credits = record(
  {},
  { creditRequests: map(CreditRequest), rating: record({}, { financialStatus: text, expiredDate: text }) },
);

interface Listener {
  /** Of the user who listens. */
  ownId: Id;
  dispatch: Dispatch;
  getState: GetState;
  func: MethodRegistry;
}

const isOpen = ({ getState }: Listener, channel: string) => String(getState().chat.targetIdChat ?? "") === channel;
const isOwn = ({ ownId }: Listener, { user_id }: { user_id?: Id }) => String(user_id) === String(ownId);

function setRating({ dispatch, func }: Listener, { rating = {} }: Of<typeof Credits>): void {
  const creditRating = { status: rating.financialStatus ?? "undefined", expiredDate: rating.expiredDate };
  void dispatch(func.offers.onSetCreditRating({ creditRating }, func));
}

const readCredits = ({ data }: { data?: object }) => Credits(toCamelcaseKeysData(data)) ?? {};

/** Up to which message the user has read each chat, on any of his devices. */
const ownMarks = perUser(() => new Map<string, number>());

type Handler = (event: unknown, listener: Listener) => unknown;

/** An event that lacks what it is about changes nothing. */
const on =
  <Known>(shape: Shape<Known>, handle: (event: Known, listener: Listener) => unknown): Handler =>
  (source, listener) => {
    const event = shape(source);
    return event && handle(event, listener);
  };

/** What the server tells the user, whichever chat it is about. */
const HANDLERS = new Map<string, Handler>([
  [
    "new_msg",
    on(record(inChat, { ...byUser, seq: number }), async (event, listener) => {
      const { channel, user_id = "", seq } = event;
      const { ownId, dispatch, getState, func } = listener;
      const isSameUser = watch(getState);
      const marks = ownMarks();
      await dispatch(updateChat({ channel }, func));
      if (isOwn(listener, event) || !isSameUser()) return;
      dispatch({ type: LISTCHAT_TYPING_IN_CHAT, payload: { channel, user: user_id, status: false } });
      if (isOpen(listener, channel)) return;
      // Another device may have shown it meanwhile.
      if (seq === undefined || seq > (marks.get(channel) ?? 0))
        dispatch({ type: LISTCHAT_NEW_BADGE, payload: { channel } });
      await dispatch(func.chat.msgDelivery({ user_id: ownId, user_event_id: ownId, channel, seq }, func));
    }),
  ],
  [
    "msg_typing",
    on(record({ ...inChat, ...byUser }), (event, listener) => {
      if (isOwn(listener, event)) return;
      const { channel, user_id: user } = event;
      const mark = (status: boolean) =>
        listener.dispatch({ type: LISTCHAT_TYPING_IN_CHAT, payload: { channel, user, status } });
      mark(true);
      functionLast(
        `${channel}:msg_typing:${user}`,
        () => mark(false),
        Config.getConstants("timeConstant").timeLiveTyping,
      );
    }),
  ],
  [
    "msg_read",
    on(record({ ...inChat, ...byUser, seq: number }), (event, listener) => {
      const { channel, seq } = event;
      if (isOwn(listener, event)) {
        ownMarks().set(channel, Math.max(seq, ownMarks().get(channel) ?? 0));
        listener.dispatch({ type: LISTCHAT_OWN_READ, payload: { channel, seq } });
      } else {
        listener.dispatch({ type: LISTCHAT_MANAGER_MSQ_READ, payload: { channel, seqread: seq } });
      }
    }),
  ],
  [
    "msg_deleted",
    on(record({ ...inChat, data: record({}, { message_id: id }) }), ({ channel, data }, listener) => {
      const { dispatch, func } = listener;
      void dispatch(updateChat({ channel }, func));
      if (!isOpen(listener, channel)) dispatch({ type: LISTCHAT_DELETE_BADGE, payload: { channel } });
      else if (data.message_id) void dispatch(func.chat.deletMsgEvent({ id: data.message_id }, func));
    }),
  ],
  [
    "manager_status_changed",
    on(record({ ...byUser, data: record({}, { activity: text }) }), ({ user_id, data }, { dispatch }) =>
      dispatch({ type: LISTCHAT_UPDATE_COMPANION_STATUS, payload: { id: user_id, activity: data.activity } }),
    ),
  ],
  [
    "client_can_not_write",
    on(record({ ...inChat, data: record({}, { value: flag }) }), ({ channel, data }, { dispatch }) => {
      const payload = { channel, client_can_not_write: data.value };
      dispatch({ type: CHAT_UPDATE_CAN_NOT_WRITE, payload });
    }),
  ],
  [
    "credits_credit_request_status_change",
    on(record({}, { data: fields }), (event, listener) => {
      const { dispatch, func } = listener;
      const credits = readCredits(event);
      const { creditRequests } = credits;
      if (creditRequests) void dispatch(func.offers.onSetCreditRequests({ creditRequests }, func));
      setRating(listener, credits);
    }),
  ],
  [
    "client_scorer_got_rating",
    on(record({}, { data: fields }), (event, listener) => setRating(listener, readCredits(event))),
  ],
]);

/** Follows what happens in the user's chats. */
export const subscribeEvent: Action<{ id?: Id }> =
  ({ id: ownId }, func) =>
  async (dispatch, getState) => {
    if (!ownId) return;
    const listener = { ownId, dispatch, getState, func };
    const handle = async (source: unknown) => {
      await HANDLERS.get(Event(source)?.name ?? "")?.(source, listener);
    };
    Socket.subscribe(`user_events:${ownId}`, (_channel, ...publications) => {
      for (const { data } of publications) {
        handle(data).catch((error) => log("@func", "listchat.subscribeEvent", error));
      }
    });
  };
