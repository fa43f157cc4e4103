import type { Id } from "@/api";
import { log } from "@/library/log";
import { functionFast } from "@/library/Utils/timing";
import { insist, Socket } from "@/services/Socket";
import { watch } from "@/store/session";
import type { Action, GetState } from "@/store/types";

const TYPING_PAUSE_MS = 4000;

/** An event of the user's own channel about a chat. */
interface Receipt {
  user_id: Id;
  user_event_id: Id;
  channel: string;
  seq?: number;
}

const addressOf = ({ user_id, user_event_id, channel }: Receipt) => ({
  _channel: `user_events:${user_event_id}`,
  user_id,
  channel_in: channel,
});

/** One that can't be sent is dropped in the end: the next one says as much. */
async function tell(getState: GetState, send: () => Promise<unknown>, isWanted = () => true): Promise<void> {
  const isSameUser = watch(getState);
  if (!isWanted()) return;
  try {
    await insist(send, () => isSameUser() && isWanted());
  } catch (error) {
    log("@func", "chat receipt", error);
  }
}

/** Of messages that come while the app is in the background nobody has read any. */
export const msgReed: Action<Receipt> = (receipt) => async (_dispatch, getState) => {
  const send = () => Socket.request("publishReedMsg", { ...addressOf(receipt), seq: Number(receipt.seq) });
  await tell(getState, send, () => getState().app.isAppFocused !== false);
};

export const msgDelivery: Action<Receipt> = (receipt) => async (_dispatch, getState) => {
  const { seq = getState().chat.chats[receipt.channel]?.seq } = receipt;
  await tell(getState, () => Socket.request("publishDeliveryMsg", { ...addressOf(receipt), seq: Number(seq) }));
};

interface ChatEvent {
  targetIdChat: string;
  user_id: Id;
  context_type: string;
  name: string;
  [field: string]: unknown;
}

export const msgEvent: Action<ChatEvent> =
  ({ targetIdChat, user_id, ...event }) =>
  async (_dispatch, getState) => {
    const address = addressOf({ user_id, user_event_id: user_id, channel: targetIdChat });
    await tell(getState, () => Socket.request("publishEvent", { ...event, ...address }));
  };

/** While the user types, the other side is told every four seconds. */
export const onTypingMsg: Action = () => async (_dispatch, getState) => {
  const { options, user, chat } = getState();
  if (!options.isAuth || !user.id || !chat.targetIdChat) return;
  const address = addressOf({ user_id: user.id, user_event_id: user.id, channel: chat.targetIdChat });
  const send = () => void tell(getState, () => Socket.request("publishTypingMsg", address));
  await functionFast("onTypingMsg", send, TYPING_PAUSE_MS);
};
