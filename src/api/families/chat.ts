import { connections } from "@/library/connections";
import { anything, flag, id, list, number, type Of, or, record, text } from "@/library/Utils/shapes";
import { fromEncode } from "@/library/Utils/text";
import { answering, type Endpoint, given, JSON_UTF8, post } from "../endpoint";
import { Channel, type Id } from "../records";

interface HistoryQuery {
  /** The key of the chat. */
  chan: string;
  limit: number;
  seq: number;
}
const HistoryItem = record({ id, seq: or(number, 0), payload: text });

/** A message as it is sent, after decoding. */
const MessagePayload = record(
  {
    id: text,
    /** Type of the message; it tells what `d` holds. */
    t: text,
    /** Seconds, or milliseconds in 13 digits. */
    ts: number,
    user_id: or(id, ""),
  },
  { d: anything },
);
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

function decode(payload: string): Of<typeof MessagePayload> | undefined {
  try {
    return MessagePayload(fromEncode(payload));
  } catch {
    return undefined;
  }
}

/** None for a message that can't be read: it must not cost the others. */
async function readMessage({ id, seq, payload }: Of<typeof HistoryItem>): Promise<HistoryMessage[]> {
  const { parseObjectMsg } = connections;
  if (!parseObjectMsg) throw new Error("No chat reads the messages yet");
  const message = decode(payload);
  if (!message) return [];
  const { t, ts } = message;
  const time = ts.toString().length < MILLISECOND_DIGITS ? ts * 1000 : ts;
  const shown = await parseObjectMsg(message.d, t);
  return [{ id: message.id, ...shown, t, time, userId: message.user_id, idG: id, seq }];
}

const requestHistory = answering(
  record({ messages: list(HistoryItem) }),
  post<{ data: HistoryQuery }>("/chat/loadHistory", { jwt: "always", body: ({ data }) => data }),
);

export const loadHistory: Endpoint<{ data: HistoryQuery }, HistoryMessage[]> = async (params) => {
  const result = await requestHistory(params);
  if (!result.ok) return result;
  return { ok: true, data: (await Promise.all(result.data.messages.map(readMessage))).flat() };
};

export const getCurrentTime = answering(record({ milliseconds: number }), post("/chat/getCurrentTime"));

export const canStartContext = answering(
  record({ can: or(flag, false) }),
  post<{ user_id: Id; context_name: string }>("/botfather/v2/canStartContext", {
    contentType: JSON_UTF8,
    jwt: "always",
    body: ({ user_id, context_name }) => ({ user_id: Number(user_id), context_name }),
  }),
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

export const getDefaultChannels = answering(
  record({ channels: list(Channel) }),
  post<{ carId?: Id; subject?: string }>("/chat/getDefaultChannels", {
    contentType: JSON_UTF8,
    jwt: "ifAny",
    body: ({ carId, subject }) => (carId || subject ? { car_id: String(carId || ""), subject } : {}),
  }),
);
