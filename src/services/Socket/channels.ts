import type { Channel } from "@/api";
import { readMessage } from "@/library/Utils/messages";
import { flag, type Of, record, type Shape, text } from "@/library/Utils/shapes";
import { fromEncode } from "@/library/Utils/text";
import type { ChatChannel } from "./records";

export function readRecord<Answer>(shape: Shape<Answer>, value: unknown, what: string): Answer {
  const answer = shape(value);
  if (answer === undefined) throw new Error(`${what} can't be read`);
  return answer;
}

/** What a chat is about, as the server keeps it for the app. */
const Meta = record(
  {},
  {
    name: text,
    photo: text,
    /** The number of the car; empty without one. */
    car: text,
    car_uuid: text,
    context_type: text,
    onboarding_was_shown: flag,
  },
);
export type Meta = Of<typeof Meta>;

/** Throws for a chat without it. */
export const readMeta = ({ meta }: Channel): Meta => readRecord(Meta, fromEncode(meta), "What the chat is about");

/** A chat as the app knows it, but for its car, which has to be asked for. */
export function readChannel(channel: Channel): ChatChannel {
  const { name = "", photo = "", context_type = "", onboarding_was_shown } = readMeta(channel);
  const { key, seq, bot_info, last_message, is_pinned, weight = 0 } = channel;
  return {
    key,
    name,
    avatar: photo,
    context_type,
    onboarding_was_shown,
    seq,
    bot_info,
    last_message: last_message && readMessage(last_message),
    is_pinned: is_pinned ? weight : 0,
  };
}
