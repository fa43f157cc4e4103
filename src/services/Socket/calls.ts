import { Car, Channel, type Id } from "@/api";
import { log } from "@/library/log";
import { photoOfCar } from "@/library/Utils/cars";
import { HistoryItem } from "@/library/Utils/historyItem";
import { type ChatMessage, readMessages, type SentFile } from "@/library/Utils/messages";
import { listOrEmpty, record, type Shape, text } from "@/library/Utils/shapes";
import { fromDecode, fromEncode } from "@/library/Utils/text";
import { Config } from "@/services/Config";
import { type Meta, readChannel, readMeta, readRecord } from "./channels";
import type { ChatChannel, Companion } from "./records";
import type { Turbine } from "./types";

const ALL_UNREAD = 1000;

const Card = record({}, { fn: text, gn: text, thumbnail: text });

const Membership = record({ member: record({ card: text }, { activity: text }) });
const History = record({ messages: listOrEmpty(HistoryItem) });
/** Only the chats of guests may have no key. */
const KeyedChannel: Shape<Channel> = (value) => {
  const channel = Channel(value);
  return channel?.key ? channel : undefined;
};
const Channels = record({ channels: listOrEmpty(KeyedChannel) });
const OneChannel = record({ channel: KeyedChannel });
const CarInfo = record({}, { car: Car });

async function ask<Answer>(turbine: Turbine, m: string, p: object, shape: Shape<Answer>): Promise<Answer> {
  const { data } = await turbine.rpc({ m, p });
  return readRecord(shape, data, `The answer to ${m}`);
}

async function withCar(turbine: Turbine, channel: Channel): Promise<ChatChannel> {
  const car_id = Number(readMeta(channel).car) || 0;
  return { ...readChannel(channel), car: await calls.getCarInfo(turbine, { car_id }) };
}

interface EventTarget {
  /** The user's own channel. */
  _channel: string;
  user_id: Id;
  /** The key of the chat. */
  channel_in: string;
}

const eventOf = (name: string, { user_id, channel_in }: EventTarget) => ({
  name,
  user_id: String(user_id),
  channel: channel_in,
});

const publishMark =
  (name: string) =>
  (turbine: Turbine, mark: EventTarget & { seq: number }): Promise<object> =>
    turbine.publish(mark._channel, { d: { ...eventOf(name, mark), seq: mark.seq } });

function bodyOf(type: string, content: string, files: SentFile[]): object {
  if (type === "document" || type === "image") return files[0].d;
  return type === "images_pack" ? { images: files } : { text: content, attachments: [] };
}

/** All that the app asks of the chat server, by the names that `Socket.request` takes. Nothing here is tried again. */
export const calls = {
  async getMembership(turbine: Turbine, { user_id }: { user_id: Id }): Promise<Companion> {
    const { member } = await ask(turbine, "GetMembership", { user_id: String(user_id) }, Membership);
    const { fn, gn, thumbnail } = readRecord(Card, fromEncode(member.card), "The card of a member");
    return { family: fn, name: gn || fn, avatar: thumbnail, activity: member.activity };
  },

  /** The `limit` messages up to `seq`, or all that there are. */
  async loadHistory(
    turbine: Turbine,
    { chan, limit = 0, seq = 0 }: { chan: string; limit?: number; seq?: number },
  ): Promise<ChatMessage[]> {
    let start = seq;
    let items: HistoryItem[] = [];
    do {
      start = Math.max(0, start - limit);
      const window = { chan: String(chan), seq: start, seq_to: start + limit };
      const { messages } = await ask(turbine, "LoadHistory", window, History);
      items = [...messages, ...items];
    } while (items.length < limit && start > 0);
    // At the start of the chat, the last window covers what was there already.
    const found = new Map(readMessages(items).map((message) => [message.id, message]));
    return [...found.values()];
  },

  /** With `with_unread_messages_only`, only the numbers of unread messages come. */
  async getChannels(
    turbine: Turbine,
    params: { user_id: Id; page?: number; per_page?: number; with_unread_messages_only?: boolean },
  ): Promise<(ChatChannel & { unread_count?: number })[]> {
    const { user_id, page = 1, per_page, with_unread_messages_only } = params;
    const { amountChannel } = Config.getConstants("constantListing");
    const asked = {
      filter: { user_id: String(user_id) },
      page,
      ...(with_unread_messages_only
        ? { with_unread_messages_only, per_page: ALL_UNREAD }
        : { with_last_message: true, per_page: per_page ?? amountChannel }),
    };
    const { channels } = await ask(turbine, "GetChannels", asked, Channels);
    if (!with_unread_messages_only) {
      const told = channels.filter(({ meta }) => meta);
      return Promise.all(told.map((channel) => withCar(turbine, channel)));
    }
    return channels.map(({ key, seq, seqread = 0, is_pinned, weight = 0 }) => ({
      key,
      unread_count: seq - seqread,
      is_pinned: is_pinned ? weight : 0,
    }));
  },

  async getChannelInfo(turbine: Turbine, { key }: { key: string }): Promise<ChatChannel> {
    const { channel } = await ask(turbine, "GetChannelInfo", { key }, OneChannel);
    const known = await withCar(turbine, channel);
    return { ...known, context_type: known.context_type || "car_buy", seqread: channel.employee_seq?.seq_read };
  },

  /** Finds the chat about something, or begins it. */
  async getContextChannel(
    turbine: Turbine,
    params: {
      car_id?: Id;
      chat_name?: string;
      chat_photo?: string;
      context_type?: string;
      skip_welcome_message?: boolean;
    },
  ): Promise<{ key: string; seq: number } & Meta> {
    const { car_id = 0, chat_name = "", chat_photo = "", context_type = "car_buy", skip_welcome_message } = params;
    // Not everybody who opens a chat about a car knows what that is called.
    const car = chat_name ? undefined : await calls.getCarInfo(turbine, { car_id });
    const about = {
      name: chat_name.trim() || [car?.brand, car?.model].filter(Boolean).join(" "),
      photo: chat_photo || (photoOfCar(car) ?? ""),
      car: Number(car_id) > 0 ? String(car_id) : "",
      context_type,
    };
    const asked = {
      context: `car_${car_id}`,
      meta: fromDecode(about),
      ...(skip_welcome_message && { skip_welcome_message }),
    };
    const { channel } = await ask(turbine, "GetContextChannel", asked, OneChannel);
    return { key: channel.key, seq: channel.seq, ...readMeta(channel) };
  },

  /** A chat whose car can't be had is shown without it. */
  async getCarInfo(turbine: Turbine, { car_id }: { car_id: Id }): Promise<Car | undefined> {
    if (!(Number(car_id) > 0)) return undefined;
    try {
      return (await ask(turbine, "GetCarInfo", { car_id }, CarInfo)).car;
    } catch {
      return undefined;
    }
  },

  /** The key of the user's support chat. */
  async getCommonChannel(turbine: Turbine, _params: object): Promise<string> {
    return (await ask(turbine, "GetCommonChannel", {}, record({ channel: record({ key: text }) }))).channel.key;
  },

  async setButtonSelected(
    turbine: Turbine,
    { topic, user_id, seq, answer }: { topic: string; user_id: Id; seq: number; answer: string },
  ): Promise<object> {
    const { data } = await turbine.rpc({
      m: "SetButtonSelected",
      p: { topic, user_id: String(user_id), seq, answer },
    });
    log("@socket", "setButtonSelected", data);
    return {};
  },

  publish(
    turbine: Turbine,
    params: { _channel: string; text?: string; type: string; filesPack?: SentFile[] },
  ): Promise<object> {
    const { _channel, text: content = "", type, filesPack = [] } = params;
    return turbine.publish(_channel, { t: type, d: bodyOf(type, content, filesPack) });
  },

  publishReedMsg: publishMark("msg_read"),
  publishDeliveryMsg: publishMark("msg_received"),

  publishTypingMsg: (turbine: Turbine, target: EventTarget): Promise<object> =>
    turbine.publish(target._channel, { d: eventOf("msg_typing", target) }),

  /** An event of another name; what else is given goes with it. */
  async publishEvent(
    turbine: Turbine,
    event: EventTarget & { name?: string; [field: string]: unknown },
  ): Promise<object> {
    const { _channel, user_id, channel_in, name, ...data } = event;
    return name ? turbine.publish(_channel, { d: { ...eventOf(name, event), data } }) : {};
  },
};

export type SocketCalls = typeof calls;
