import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { readPayload, readReply } from "@/library/Utils/messages";
import { type Publication, Socket } from "@/services/Socket";
import type { MethodRegistry } from "@/store/methods";
import type { Action, Operation } from "@/store/types";
import { CHAT_INPUT_MESSAGE, type ChatMessage } from "../types";
import { updateMsg } from "./history";
import { msgDelivery, msgReed } from "./receipts";

/** A message as it comes live; its server id is known only once it has been loaded. */
function readLive({ seq, data }: Publication): ChatMessage | undefined {
  const message = readPayload(data);
  if (!message || !isObject(data)) return undefined;
  const reply = readReply(data);
  return { ...message, idG: message.time, seq, ...(reply && { reply_at_payload: reply }) };
}

const receive =
  (channel: string, publication: Publication, func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    const message = readLive(publication);
    if (!message) return;
    const { user, chat } = getState();
    const { id: userId = "" } = user;
    const { id, seq = 0 } = message;
    const isOwn = String(message.userId) === String(userId);
    const isOpen = chat.targetIdChat === channel;
    const receipt = { user_id: userId, user_event_id: userId, channel, seq };
    if (!isOwn && !isOpen) return;

    if (!isOwn) void dispatch(updateMsg({ seq, targetChannel: channel }, func));
    // The user's own message takes the place of the copy that was made of it here, or was written on another device.
    dispatch({ type: CHAT_INPUT_MESSAGE, payload: { id: channel, messages: { [id]: message } } });
    if (!isOwn) void dispatch(msgDelivery(receipt, func));
    void dispatch(msgReed(receipt, func));
  };

/** Keeps a chat live, for as long as the connection lasts. */
export const subscribe: Action<{ targetIdChat: string }> =
  ({ targetIdChat }, func) =>
  async (dispatch) => {
    Socket.subscribe(targetIdChat, (channel, ...publications) => {
      for (const publication of publications) {
        try {
          dispatch(receive(channel, publication, func));
        } catch (error) {
          log("@func", "chat.subscribe", error);
        }
      }
    });
  };
