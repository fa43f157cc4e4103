import { given, JSON_UTF8, post } from "../endpoint";
import type { Id } from "../records";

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
