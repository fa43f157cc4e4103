import type { Account } from "./data/accounts";
import { type Chat, type Meta, presentChat, presentMessage } from "./data/chats";
import type { World } from "./data/world";
import { anything, flag, type Input, id, number, optional, readInput, record, type Shape, shaped, text } from "./input";
import type { LiveClient } from "./live";
import { decodePayload, encodePayload } from "./payload";
import { Refusal } from "./refusal";

const DEFAULT_PAGE = 15;
const HELPER = { id: 1, fn: "Велора", gn: "Помощник", thumbnail: "/pictures/icons/chat.svg" };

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

function findChat({ account, world }: Caller, key: string): Chat {
  const chat = world.chats.find(key);
  if (!chat || chat.owner !== account) throw new Refusal(1000, "PermissionDenied");
  return chat;
}

const isMeta = shaped({
  name: text,
  photo: text,
  car: text,
  context_type: text,
  car_uuid: optional(text),
  onboarding_was_shown: optional(flag),
});

function readMeta(payload: string): Meta {
  const meta = decodePayload(payload);
  if (!isMeta(meta)) throw new Refusal(107, "bad request");
  return meta;
}

/** The remote calls of the live channel: name → handler. */
const liveCalls: Record<string, LiveCall> = {
  GetCarInfo: call({ car_id: id }, ({ car_id }, { world }) => ({
    car: world.cars.find((car) => car.id === Number(car_id)),
  })),

  GetMembership: call({ user_id: text }, ({ user_id }, { account, origin }) => {
    const { user } = account;
    if (Number(user_id) !== HELPER.id && Number(user_id) !== user.id) throw new Refusal(1000, "PermissionDenied");
    const card = Number(user_id) === HELPER.id ? HELPER : { fn: user.family_name, gn: user.given_name, thumbnail: "" };
    return { member: { card: encodePayload(card, origin), activity: "online" } };
  }),

  GetCommonChannel: call({}, (_params, { account, world }) => ({
    channel: { key: world.chats.openSupport(account).key },
  })),

  GetContextChannel: call(
    { context: text, meta: text, skip_welcome_message: optional(flag) },
    ({ meta, skip_welcome_message }, { account, origin, world }) => ({
      channel: presentChat(world.chats.open(account, readMeta(meta), skip_welcome_message), origin),
    }),
  ),

  GetChannelInfo: call({ key: text }, ({ key }, caller) => ({
    channel: presentChat(findChat(caller, key), caller.origin),
  })),

  GetChannels: call(
    {
      filter: shaped({ user_id: text }),
      page: optional(number),
      per_page: optional(number),
      with_unread_messages_only: optional(flag),
      with_last_message: optional(flag),
    },
    ({ page = 1, per_page = DEFAULT_PAGE, with_unread_messages_only }, { account, origin, world }) => ({
      channels: world.chats
        .of(account)
        .map((chat) => presentChat(chat, origin))
        .filter(({ seq, seqread }) => !with_unread_messages_only || seq > seqread)
        .slice((page - 1) * per_page, page * per_page),
    }),
  ),

  LoadHistory: call({ chan: text, seq: number, seq_to: number }, ({ chan, seq, seq_to }, caller) => ({
    messages: findChat(caller, chan)
      .messages.filter((message) => message.seq > seq && message.seq <= seq_to)
      .map((message) => presentMessage(message, caller.origin)),
  })),

  // The answer itself follows as a message of the user.
  SetButtonSelected: call({ topic: text, user_id: text, seq: number, answer: text }, ({ topic }, caller) => {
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

const isMessage = shaped({ t: text, d: anything });
const isReadMark = shaped({
  d: shaped({ name: text, user_id: id, channel: text, seq: optional(number), data: optional(record) }),
});

/** Takes a message or a read mark in; false for what just passes through to the subscribers. */
export function receivePublication(channel: string, data: unknown, { token }: LiveClient, world: World): boolean {
  const account = findCaller(token, world);
  const chat = world.chats.find(channel);
  if (chat?.owner === account && isMessage(data)) {
    world.chats.receive(chat, account.user.id, data.t, data.d);
    return true;
  }
  if (isReadMark(data) && data.d.name === "msg_read") {
    const read = world.chats.find(data.d.channel);
    if (read && read.owner === account) read.seqread = Math.max(read.seqread, data.d.seq ?? 0);
  }
  return false;
}
