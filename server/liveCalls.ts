import type { Account } from "./data/accounts";
import {
  type Chat,
  type Meta,
  type Publish,
  presentAlone,
  presentChat,
  presentInList,
  presentMessage,
} from "./data/chats";
import type { World } from "./data/world";
import {
  type Input,
  id,
  list,
  number,
  oneOf,
  optional,
  type Rule,
  readInput,
  record,
  type Shape,
  shaped,
  text,
} from "./input";
import type { LiveClient } from "./live";
import { decodePayload, encodePayload } from "./payload";
import { Refusal } from "./refusal";
import { presentCar } from "./search";

const HELPER_ID = "1";
const HELPER = { fn: "Велора", gn: "Помощник", thumbnail: "/pictures/icons/chat.svg" };

interface Caller {
  account: Account;
  origin: string;
  world: World;
}
type LiveCall = (params: unknown, caller: Caller) => unknown;

const call =
  <S extends Shape>(shape: S, handle: (input: Input<S>, caller: Caller) => unknown): LiveCall =>
  (params, caller) =>
    handle(readInput(shape, params), caller);

function findChat({ account, world }: Pick<Caller, "account" | "world">, key: string): Chat {
  const chat = world.chats.find(key);
  if (!chat || chat.owner !== account) throw new Refusal(1000, "PermissionDenied");
  return chat;
}

const isMeta = shaped({ name: text, photo: text, car: text, context_type: text });

function readMeta(payload: string, context: string): Meta {
  const meta = decodePayload(payload);
  if (!isMeta(meta) || context !== `car_${meta.car || 0}`) throw new Refusal(107, "bad request");
  return meta;
}

/** What a user tells of himself has to be true. */
function checkUser({ user }: Account, userId: string) {
  if (userId !== String(user.id)) throw new Refusal(1000, "PermissionDenied");
}

/** A switch that is left out when it is off. */
const isTrue: Rule<true> = (value): value is true => value === true;
const pageOf = { filter: shaped({ user_id: text }), page: number, per_page: number };

/** The remote calls of the live channel: name → handler. */
const liveCalls: Record<string, LiveCall> = {
  GetCarInfo: call({ car_id: id }, ({ car_id }, { world }) => {
    const car = world.cars.find((each) => each.id === Number(car_id));
    return { car: car && presentCar(car) };
  }),

  GetMembership: call({ user_id: text }, ({ user_id }, { account, origin }) => {
    if (user_id !== HELPER_ID) checkUser(account, user_id);
    const { family_name, given_name } = account.user;
    const card = user_id === HELPER_ID ? HELPER : { fn: family_name, gn: given_name || null };
    return { member: { card: encodePayload(card, origin), activity: "online" } };
  }),

  GetCommonChannel: call({}, (_params, { account, world }) => ({
    channel: { key: world.chats.openSupport(account).key },
  })),

  GetContextChannel: call(
    { context: text, meta: text, skip_welcome_message: optional(isTrue) },
    ({ context, meta, skip_welcome_message }, { account, origin, world }) => {
      const chat = world.chats.open(account, readMeta(meta, context), skip_welcome_message);
      const { key, seq, meta: found } = presentChat(chat, origin);
      return { channel: { key, seq, meta: found } };
    },
  ),

  GetChannelInfo: call({ key: text }, ({ key }, caller) => ({
    channel: presentAlone(findChat(caller, key), caller.origin),
  })),

  GetChannels: call(
    { ...pageOf, with_unread_messages_only: optional(isTrue), with_last_message: optional(isTrue) },
    ({ filter, page, per_page, with_unread_messages_only, with_last_message }, { account, origin, world }) => {
      checkUser(account, filter.user_id);
      if (with_unread_messages_only === with_last_message) throw new Refusal(107, "bad request");
      const channels = world.chats
        .of(account)
        .filter(({ messages, seqread }) => with_last_message || messages.length > seqread)
        .slice((page - 1) * per_page, page * per_page)
        .map((chat) => ({ ...presentInList(chat, origin), ...(!with_last_message && { last_message: undefined }) }));
      // Without any there is no list.
      return channels.length > 0 ? { channels } : {};
    },
  ),

  LoadHistory: call({ chan: text, seq: number, seq_to: number }, ({ chan, seq, seq_to }, caller) => {
    const messages = findChat(caller, chan).messages.filter((message) => message.seq > seq && message.seq <= seq_to);
    return { messages: messages.length > 0 ? messages.map((each) => presentMessage(each, caller.origin)) : null };
  }),

  // The answer itself follows as a message of the user.
  SetButtonSelected: call({ topic: text, user_id: text, seq: number, answer: text }, ({ topic, user_id }, caller) => {
    checkUser(caller.account, user_id);
    findChat(caller, topic);
    return {};
  }),
};

function findCaller(token: string, { sessions }: World): Account {
  const account = sessions.findAccount(token);
  if (!account) throw new Refusal(109, "token expired");
  return account;
}

export function answerLiveCall(name: string, params: unknown, { token, origin }: LiveClient, world: World): unknown {
  return liveCalls[name]?.(params, { account: findCaller(token, world), origin, world });
}

const eventsOf = ({ user }: Account) => `user_events:${user.id}`;

/** Users hear of their own chats only. */
export function mayHear(channel: string, { token }: LiveClient, world: World): boolean {
  const account = findCaller(token, world);
  return channel === eventsOf(account) || world.chats.find(channel)?.owner === account;
}

const file = { link: text, name: text, mime: text };
const isEmpty: Rule<[]> = (value): value is [] => Array.isArray(value) && value.length === 0;
/** What a message of each type says when a user sends it. */
const bodies: Record<string, Shape> = {
  default: { text, attachments: isEmpty },
  document: file,
  image: file,
  images_pack: { images: list(shaped({ t: oneOf("image", "document"), d: shaped(file) })) },
};

const about = { name: text, user_id: text, channel: text };
/** What a user's app tells of his chats. */
const notices: Record<string, Shape> = {
  msg_read: { ...about, seq: number },
  msg_received: { ...about, seq: number },
  msg_typing: about,
  chat_open: { ...about, data: shaped({ from: text, context_type: text }) },
};

function readKind(shapes: Record<string, Shape>, kind: unknown, value: unknown) {
  const shape = shapes[String(kind)];
  if (!shape) throw new Refusal(107, "bad request");
  return readInput(shape, value);
}

/** Takes in a message, or a notice about a chat, of which the user's other devices hear, too. */
export function receivePublication(
  channel: string,
  data: unknown,
  { token }: LiveClient,
  world: World,
  publish: Publish,
): void {
  const account = findCaller(token, world);
  if (channel !== eventsOf(account)) {
    const chat = findChat({ account, world }, channel);
    const { t, d } = readInput({ t: text, d: record }, data);
    world.chats.receive(chat, account.user.id, t, readKind(bodies, t, d));
    return;
  }
  const { d } = readInput({ d: record }, data);
  const notice = readKind(notices, d.name, d);
  checkUser(account, String(notice.user_id));
  const chat = findChat({ account, world }, String(notice.channel));
  if (number(notice.seq)) {
    if (!chat.messages.some(({ seq }) => seq === notice.seq)) throw new Refusal(107, "bad request");
    if (notice.name === "msg_read") chat.seqread = Math.max(chat.seqread, notice.seq);
  }
  publish(channel, notice);
}
