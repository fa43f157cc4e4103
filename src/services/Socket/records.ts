import type { BotInfo, Car } from "@/api";
import type { ChatMessage } from "@/library/Utils/messages";

export interface ChatChannel {
  key: string;
  name?: string;
  avatar?: string;
  context_type?: string;
  onboarding_was_shown?: boolean;
  /** Of the newest message. */
  seq?: number;
  /** Up to here the other side has read. */
  seqread?: number;
  car?: Partial<Car>;
  bot_info?: BotInfo;
  last_message?: ChatMessage;
  /** The weight of a pinned chat, else 0. */
  is_pinned?: number;
  /** A guest's chat, until he signs in. */
  isLocal?: boolean;
}

/** Somebody who writes in chats. */
export interface Companion {
  name?: string;
  family?: string;
  /** A number is one of the app's own pictures. */
  avatar?: string | number;
  activity?: string;
  /** When it was asked for, in milliseconds. */
  date?: number;
}
