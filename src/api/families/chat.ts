import { HistoryItem } from "@/library/Utils/historyItem";
import type { ChatMessage } from "@/library/Utils/messages";
import { flag, listOrEmpty, number, or, record } from "@/library/Utils/shapes";
import { untilLoaded } from "@/library/Utils/timing";
import { answering, type Endpoint, given, JSON_UTF8, post } from "../endpoint";
import { Channel, type Id } from "../records";

interface HistoryQuery {
  /** The key of the chat. */
  chan: string;
  limit: number;
  seq: number;
}
const requestHistory = answering(
  record({ messages: listOrEmpty(HistoryItem) }),
  post<{ data: HistoryQuery }>("/chat/loadHistory", { jwt: "always", body: ({ data }) => data }),
);

export const loadHistory: Endpoint<{ data: HistoryQuery }, ChatMessage[]> = async (params) => {
  const result = await requestHistory(params);
  if (!result.ok) return result;
  // The first screen has no messages to read.
  const { readMessages } = await untilLoaded(() => import("@/library/Utils/messages"));
  return { ok: true, data: readMessages(result.data.messages) };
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
  record({ channels: listOrEmpty(Channel) }),
  post<{ carId?: Id; subject?: string }>("/chat/getDefaultChannels", {
    contentType: JSON_UTF8,
    jwt: "ifAny",
    body: ({ carId, subject }) => (carId || subject ? { car_id: String(carId || ""), subject } : {}),
  }),
);
