import { connections } from "@/library/connections";
import { fromEncode } from "@/library/Utils/encoding";
import { type Endpoint, post } from "../endpoint";
import type { Id } from "../records";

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
/** A message as it travels, after decoding. */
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
