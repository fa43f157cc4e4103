import { record } from "../input";
import { encodePayload } from "../payload";
import type { Account } from "./accounts";
import type { Car } from "./cars";
import type { Line } from "./content/carSelection";
import {
  botFarewell,
  botRetreat,
  carGreeting,
  notNow,
  scenarios,
  standardReply,
  talks,
  withPlainButtons,
} from "./content/chats";
import { pageLink } from "./content/links";

const HELPER_ID = 1;
const REPLY_DELAY_MS = 1200;
const SUPPORT_WEIGHT = 100;

export interface Meta {
  name: string;
  photo: string;
  /** The number of the car the chat is about, "" without one. */
  car: string;
  context_type: string;
  /** Only of guests' chats. */
  car_uuid?: string;
  onboarding_was_shown?: boolean;
}

interface Message {
  /** Names it among all messages; within its chat it has an id of its own. */
  key: string;
  seq: number;
  user_id: number;
  t: string;
  d: unknown;
  ts: number;
  /** Kept as an older service did. */
  isOld?: boolean;
  /** The message that it answers. */
  quoted?: Message;
}

export interface Chat {
  key: string;
  owner: Account | undefined;
  meta: Meta;
  messages: Message[];
  /** How far the user has read, and how far the other side. */
  seqread: number;
  helperRead: number;
  bot: { context_name: string; step: number; is_running: boolean };
}

/** Tells the subscribers of a channel; messages of a chat carry their numbers. */
export type Publish = (channel: string, data: unknown, seq?: number) => void;

const textBody = (text: string) => ({ text, attachments: [] });

function say(chat: Chat, userId: number, t: string, d: unknown, ts = Date.now()): Message {
  const seq = (chat.messages.at(-1)?.seq ?? 0) + 1;
  const message = { key: `${chat.key}-${seq}`, seq, user_id: userId, t, d, ts };
  chat.messages.push(message);
  return message;
}

function startChat(key: string, meta: Meta, owner?: Account): Chat {
  const bot = { context_name: talks[meta.context_type]?.bot ?? "", step: 0, is_running: false };
  return { key, owner, meta, messages: [], seqread: 0, helperRead: 0, bot };
}

const talkMeta = (context: string): Meta => {
  const { name = "", photo = "" } = talks[context] ?? {};
  return { name, photo, car: "", context_type: context };
};

const carMeta = (car: Car): Meta => ({
  name: `${car.title}, ${car.year}`,
  photo: car.images[0]?.urls.url_preview ?? "",
  car: String(car.id),
  context_type: "car_buy",
});

function greet(chat: Chat) {
  say(chat, HELPER_ID, "default", textBody(talks[chat.meta.context_type]?.greeting ?? carGreeting));
}

/** What a message says. Ids are numbers or texts, times are seconds or milliseconds. */
const contentOf = ({ seq, user_id, t, d, ts, isOld }: Message) =>
  isOld ? { id: ts, t, d, ts: Math.floor(ts / 1000), user_id: String(user_id) } : { id: `m${seq}`, t, d, ts, user_id };

const presentStored = (message: Message, origin: string) => ({
  id: message.key,
  seq: message.seq,
  user_id: message.user_id,
  payload: encodePayload(contentOf(message), origin),
});

export const presentMessage = ({ quoted, ...message }: Message, origin: string) => ({
  ...presentStored(message, origin),
  reply_at_id: quoted?.key ?? "",
  ...(quoted && { reply_at_seq: quoted.seq, reply_at_payload: encodePayload(contentOf(quoted), origin) }),
});

/** The newest message. It comes without the one that it answers. */
function presentLast({ messages }: Chat, origin: string) {
  const last = messages.at(-1);
  return last && presentStored(last, origin);
}

/** What all answers with chats tell of one. An empty chat has no number, one that isn't pinned no weight. */
export function presentChat(chat: Chat, origin: string) {
  const isSupport = chat.meta.context_type === "common";
  return {
    key: chat.key,
    seq: chat.messages.at(-1)?.seq,
    meta: encodePayload(chat.meta, origin),
    bot_info: {
      context_name: chat.bot.context_name,
      is_running: chat.bot.is_running,
      can_be_restarted: chat.bot.context_name !== "" && !chat.bot.is_running,
      client_can_not_write: false,
    },
    is_pinned: isSupport,
    weight: isSupport ? SUPPORT_WEIGHT : null,
  };
}

/** A chat as it stands in a list. */
export const presentInList = (chat: Chat, origin: string) => ({
  ...presentChat(chat, origin),
  seqread: chat.seqread,
  last_message: presentLast(chat, origin),
});

/** A chat that is asked for alone. */
export const presentAlone = (chat: Chat, origin: string) => ({
  ...presentChat(chat, origin),
  employee_seq: chat.helperRead > 0 ? { seq_read: chat.helperRead } : null,
  last_message: presentLast(chat, origin) ?? null,
});

/** A guest's chat brings its messages along. They say no more than they must, and one of the chats has no key. */
export const presentForGuest = (chat: Chat, origin: string) => ({
  ...presentInList(chat, origin),
  key: chat.meta.context_type === "osago" ? undefined : chat.key,
  unread: chat.messages.length,
  messages: chat.messages.map(({ t, d }) => ({ payload: encodePayload({ t, d }, origin) })),
});

/** The chats that a guest finds: the general ones, or the one about a car or a subject. */
export function guestChats(car: Car | undefined, subject: string) {
  const general = talks[subject] ? [subject] : Object.keys(talks);
  const metas: Meta[] = car ? [{ ...carMeta(car), car_uuid: car.uuid }] : general.map(talkMeta);
  return metas.map((meta) => {
    const chat = startChat(meta.car ? `car_${meta.car}` : meta.context_type, meta);
    greet(chat);
    return chat;
  });
}

/** The users' chats with their helpers and bots. */
export function createChats(publish: Publish) {
  const chats = new Map<string, Chat>();

  function open(owner: Account, meta: Meta, isQuiet = false): Chat {
    const key = `chat_${owner.user.id}_${meta.context_type}${meta.car ? `_${meta.car}` : ""}`;
    const known = chats.get(key);
    if (known) return known;
    const chat = startChat(key, meta, owner);
    chats.set(key, chat);
    if (!isQuiet && !chat.bot.context_name) greet(chat);
    return chat;
  }

  function tell(chat: Chat, userId: number, t: string, d: unknown) {
    const message = say(chat, userId, t, d);
    publish(chat.key, contentOf(message), message.seq);
    notify(chat, "new_msg", userId);
  }

  /** Tells the owner of what has happened to the newest message. */
  function notify(chat: Chat, name: string, user_id: number) {
    const seq = chat.messages.at(-1)?.seq;
    publish(`user_events:${chat.owner?.user.id}`, { name, channel: chat.key, user_id, seq });
  }

  /** The user finds it among his reports, too. */
  function handOverReport(chat: Chat) {
    const id = Number(chat.meta.car);
    if (chat.owner) {
      const { reportedCars, pendingReport } = chat.owner;
      if (!reportedCars.includes(id)) reportedCars.push(id);
      if (pendingReport === id) chat.owner.pendingReport = undefined;
    }
    const link = pageLink(`/profile/reports/${id}`);
    tell(chat, HELPER_ID, "link_button", { text: "Отчёт готов.", title: "Открыть", link });
  }

  function askNext(chat: Chat) {
    const question = scenarios[chat.bot.context_name]?.[chat.bot.step];
    if (!question) {
      chat.bot.is_running = false;
      if (chat.bot.context_name === "autohistory" && chat.meta.car) handOverReport(chat);
      else tell(chat, HELPER_ID, "default", textBody(botFarewell));
      return;
    }
    const [text, answers] = question;
    if (!Array.isArray(answers)) {
      tell(chat, HELPER_ID, "input_mask", { text, ...answers });
      return;
    }
    tell(chat, HELPER_ID, "selection_buttons", {
      text,
      buttons: [...answers, notNow].map((answer) => ({ message: answer, text: answer, color: "", event: "" })),
      for_user_ids: [String(chat.owner?.user.id)],
      buttons_style: withPlainButtons.includes(chat.bot.context_name) ? "BUTTON" : "SUGGEST",
    });
  }

  return {
    find: (key: string) => chats.get(key),
    open,
    openSupport: (owner: Account) => open(owner, talkMeta("common")),
    openForCar: (owner: Account, car: Car) => open(owner, carMeta(car)),
    /** A chat in which much has been said already. */
    openTalk(owner: Account, about: string | Car, lines: Line[]) {
      const meta = typeof about === "string" ? talkMeta(about) : carMeta(about);
      const chat = open(owner, { ...meta, onboarding_was_shown: true }, true);
      for (const { ago, isUser, t = "default", d, answers } of lines) {
        const message = say(chat, isUser ? owner.user.id : HELPER_ID, t, d, Date.now() - ago * 60_000);
        message.isOld = true;
        message.quoted = chat.messages.find(({ seq }) => seq === answers);
      }
      chat.helperRead = chat.messages.length;
      // The newest one is still to be read.
      chat.seqread = chat.messages.length - 1;
    },
    of(owner: Account): Chat[] {
      const latest = (chat: Chat) => chat.messages.at(-1)?.ts ?? 0;
      return [...chats.values()]
        .filter((chat) => chat.owner === owner)
        .sort((left, right) => latest(right) - latest(left));
    },

    /** A message of the user; the bot or the helper answers it a little later. */
    receive(chat: Chat, userId: number, t: string, d: unknown) {
      // What is said before the bot has asked answers nothing.
      const isAnswer = chat.bot.is_running;
      tell(chat, userId, t, d);
      setTimeout(() => {
        chat.helperRead = chat.messages.at(-1)?.seq ?? 0;
        notify(chat, "msg_read", HELPER_ID);
        if (!chat.bot.is_running) tell(chat, HELPER_ID, "default", textBody(standardReply));
        else if (record(d) && d.text === notNow) {
          chat.bot.is_running = false;
          tell(chat, HELPER_ID, "default", textBody(botRetreat));
        } else if (isAnswer) {
          chat.bot.step += 1;
          askNext(chat);
        }
      }, REPLY_DELAY_MS).unref();
    },

    startBot(chat: Chat, context_name: string) {
      chat.bot = { context_name, step: 0, is_running: true };
      askNext(chat);
    },
    stopBot(chat: Chat) {
      chat.bot.is_running = false;
    },
  };
}
