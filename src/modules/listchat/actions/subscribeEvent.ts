import { CreditRequest, type Id } from "@/api";
import { log } from "@/library/log";
import { toCamelcaseKeysData } from "@/library/Utils/objects";
import { fields, flag, id, map, number, type Of, or, record, text } from "@/library/Utils/shapes";
import { functionLast } from "@/library/Utils/timing";
import { CHAT_UPDATE_CAN_NOT_WRITE } from "@/modules/chat/types";
import { Config } from "@/services/Config";
import { Socket } from "@/services/Socket";
import type { MethodRegistry } from "@/store/methods";
import { watch } from "@/store/session";
import type { Action, Dispatch, GetState } from "@/store/types";
import {
  LISTCHAT_DELETE_BADGE,
  LISTCHAT_MANAGER_MSQ_READ,
  LISTCHAT_NEW_BADGE,
  LISTCHAT_TYPING_IN_CHAT,
  LISTCHAT_UPDATE_COMPANION_STATUS,
} from "../types";
import { updateChat } from "./list";

const UserEvent = record({ name: text, channel: or(text, ""), user_id: or(id, "") }, { seq: number, data: fields });
type UserEvent = Of<typeof UserEvent>;

const Deleted = record({ message_id: id });
const Status = record({}, { activity: text });
const Right = record({}, { value: flag });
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
const isOwn = ({ ownId }: Listener, { user_id }: UserEvent) => String(user_id) === String(ownId);

function setRating({ dispatch, func }: Listener, { rating = {} }: Of<typeof Credits>): void {
  const creditRating = { status: rating.financialStatus ?? "undefined", expiredDate: rating.expiredDate };
  void dispatch(func.offers.onSetCreditRating({ creditRating }, func));
}

const readCredits = ({ data }: UserEvent) => Credits(toCamelcaseKeysData(data)) ?? {};

/** What the server tells the user, whichever chat it is about. */
const HANDLERS = new Map<string, (event: UserEvent, listener: Listener) => unknown>([
  [
    "new_msg",
    async (event, listener) => {
      const { channel, user_id, seq } = event;
      const { ownId, dispatch, getState, func } = listener;
      const isSameUser = watch(getState);
      await dispatch(updateChat({ channel }, func));
      if (isOwn(listener, event) || !isSameUser()) return;
      dispatch({ type: LISTCHAT_TYPING_IN_CHAT, payload: { channel, user: user_id, status: false } });
      if (isOpen(listener, channel)) return;
      dispatch({ type: LISTCHAT_NEW_BADGE, payload: { channel } });
      await dispatch(func.chat.msgDelivery({ user_id: ownId, user_event_id: ownId, channel, seq }, func));
    },
  ],
  [
    "msg_typing",
    (event, listener) => {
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
    },
  ],
  [
    "msg_read",
    (event, listener) => {
      const { channel, seq } = event;
      if (isOwn(listener, event) || seq === undefined) return;
      listener.dispatch({ type: LISTCHAT_MANAGER_MSQ_READ, payload: { channel, seqread: seq } });
    },
  ],
  [
    "msg_deleted",
    ({ channel, data }, listener) => {
      const deleted = Deleted(data);
      if (!deleted) return;
      const { dispatch, func } = listener;
      void dispatch(updateChat({ channel }, func));
      if (isOpen(listener, channel)) void dispatch(func.chat.deletMsgEvent({ id: deleted.message_id }, func));
      else dispatch({ type: LISTCHAT_DELETE_BADGE, payload: { channel } });
    },
  ],
  [
    "manager_status_changed",
    ({ user_id, data }, { dispatch }) =>
      dispatch({ type: LISTCHAT_UPDATE_COMPANION_STATUS, payload: { id: user_id, activity: Status(data)?.activity } }),
  ],
  [
    "client_can_not_write",
    ({ channel, data }, { dispatch }) => {
      const payload = { channel, client_can_not_write: Right(data)?.value };
      dispatch({ type: CHAT_UPDATE_CAN_NOT_WRITE, payload });
    },
  ],
  [
    "credits_credit_request_status_change",
    (event, listener) => {
      const { dispatch, func } = listener;
      const credits = readCredits(event);
      const { creditRequests } = credits;
      if (creditRequests) void dispatch(func.offers.onSetCreditRequests({ creditRequests }, func));
      setRating(listener, credits);
    },
  ],
  ["client_scorer_got_rating", (event, listener) => setRating(listener, readCredits(event))],
]);

/** Follows what happens in the user's chats. */
export const subscribeEvent: Action<{ id?: Id }> =
  ({ id: ownId }, func) =>
  async (dispatch, getState) => {
    if (!ownId) return;
    const listener = { ownId, dispatch, getState, func };
    const handle = async (source: unknown) => {
      const event = UserEvent(source);
      if (event) await HANDLERS.get(event.name)?.(event, listener);
    };
    Socket.subscribe(`user_events:${ownId}`, (_channel, ...publications) => {
      for (const { data } of publications) {
        handle(data).catch((error) => log("@func", "listchat.subscribeEvent", error));
      }
    });
  };
