import { connections } from "@/library/connections";
import { fromEncode } from "@/library/Utils/text";
import { type Endpoint, given, JSON_UTF8, post } from "../endpoint";
import type { Channel, Id } from "../records";

interface HistoryQuery {
  /** The key of the chat. */
  chan: string;
  limit: number;
  seq: number;
}
interface HistoryItem {
  id: Id;
  seq: number;
  user_id?: Id;
  payload?: string;
}
/** A message as it is sent, after decoding. */
interface MessagePayload {
  id: string;
  /** Type of the message; it tells what `d` holds. */
  t: string;
  d: unknown;
  /** Seconds, or milliseconds in 13 digits. */
  ts: number;
  user_id: Id;
}
/** The rest of its fields depends on the type of the message. */
interface HistoryMessage {
  id: string;
  t: string;
  time: number;
  userId: Id;
  /** The server's id; `id` is the sender's. */
  idG: Id;
  seq: number;
}

const MILLISECOND_DIGITS = 13;

async function readMessage({ id, seq, payload = "" }: HistoryItem): Promise<HistoryMessage> {
  const { parseObjectMsg } = connections;
  if (!parseObjectMsg) throw new Error("No chat reads the messages yet");
  const message = fromEncode<MessagePayload>(payload);
  const { t, ts } = message;
  const time = ts.toString().length < MILLISECOND_DIGITS ? ts * 1000 : ts;
  const shown = await parseObjectMsg(message.d, t);
  return { id: message.id, ...shown, t, time, userId: message.user_id, idG: id, seq };
}

const requestHistory = post<{ data: HistoryQuery }, { messages?: HistoryItem[] }>("/chat/loadHistory", {
  jwt: "always",
  body: ({ data }) => data,
});

export const loadHistory: Endpoint<{ data: HistoryQuery }, HistoryMessage[]> = async (params) => {
  const result = await requestHistory(params);
  if (!result.ok) return result;
  return { ok: true, data: await Promise.all((result.data.messages ?? []).map(readMessage)) };
};

export const getCurrentTime = post<object, { milliseconds: number }>("/chat/getCurrentTime");

export const canStartContext = post<{ user_id: Id; context_name: string }, { can: boolean }>(
  "/botfather/v2/canStartContext",
  {
    contentType: JSON_UTF8,
    jwt: "always",
    body: ({ user_id, context_name }) => ({ user_id: Number(user_id), context_name }),
  },
);

interface Scenario {
  /** The key of the chat. */
  session_id: string;
  context_name: string;
  desired_context_name: string;
  user_id: Id;
  /** 0 for a chat without a car. */
  car_id: Id;
}

export const startContext = post<Scenario>("/botfather/v2/startContext", {
  jwt: "always",
  body: ({ session_id, context_name, desired_context_name, user_id, car_id }) => ({
    session_id,
    context_name,
    desired_context_name,
    user_id: String(user_id),
    car_id: String(car_id),
  }),
});

export const switchOff = post<{ session_id: string; user_id: Id }>("/botfather/v2/switchOff", {
  jwt: "always",
  body: ({ session_id, user_id }) => ({ session_id, user_id: String(user_id) }),
});

interface DelayedCall {
  session_id: string;
  user_id: Id;
  name: string;
  context_name: string;
  period_in_minutes?: number;
}

export const addChatDelayCall = post<DelayedCall>("/botfather/addChatDelayCall", {
  jwt: "always",
  body: ({ session_id, user_id, name, context_name, period_in_minutes }) => ({
    session_id,
    user_id: String(user_id),
    name,
    context_name,
    period_in_minutes: given(period_in_minutes),
  }),
});

export const getDefaultChannels = post<{ carId?: Id; subject?: string }, { channels: Channel[] }>(
  "/chat/getDefaultChannels",
  {
    contentType: JSON_UTF8,
    jwt: "ifAny",
    body: ({ carId, subject }) => (carId || subject ? { car_id: String(carId || ""), subject } : {}),
  },
);
