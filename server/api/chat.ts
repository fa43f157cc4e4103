import type { Account } from "../data/accounts";
import { guestChats, presentChat, presentMessage } from "../data/chats";
import { scenarios } from "../data/content/chats";
import type { World } from "../data/world";
import { endpoint, type Family, personal } from "../endpoint";
import { number, optional, text } from "../input";
import { Refusal } from "../refusal";

function findChat({ chats }: World, owner: Account, key: string) {
  const chat = chats.find(key);
  if (!chat || chat.owner !== owner) throw new Refusal(404, "ChannelNotFound");
  return chat;
}

export const chat: Family = {
  "/chat/getCurrentTime": endpoint({}, () => ({ milliseconds: Date.now() })),

  "/chat/getDefaultChannels": endpoint(
    { car_id: optional(text), subject: optional(text) },
    ({ car_id = "", subject = "" }, { world, origin }) => {
      const car = world.cars.find(({ id }) => String(id) === car_id);
      return {
        channels: guestChats(car, subject).map((each) => ({
          ...presentChat(each, origin),
          unread: each.messages.length,
          messages: each.messages.map((message) => presentMessage(message, origin)),
        })),
      };
    },
  ),

  "/chat/loadHistory": personal(
    { chan: text, limit: number, seq: number },
    ({ chan, limit, seq }, account, { world, origin }) => ({
      messages: findChat(world, account, chan)
        .messages.filter((message) => seq === 0 || message.seq <= seq)
        .slice(-limit)
        .map((message) => presentMessage(message, origin)),
    }),
  ),

  "/botfather/v2/canStartContext": personal({ user_id: number, context_name: text }, ({ context_name }) => ({
    can: Object.hasOwn(scenarios, context_name),
  })),
  "/botfather/v2/startContext": personal(
    { session_id: text, context_name: text, desired_context_name: text, user_id: text, car_id: text },
    ({ session_id, context_name }, account, { world }) =>
      world.chats.startBot(findChat(world, account, session_id), context_name),
  ),
  "/botfather/v2/switchOff": personal({ session_id: text, user_id: text }, ({ session_id }, account, { world }) =>
    world.chats.stopBot(findChat(world, account, session_id)),
  ),
  "/botfather/addChatDelayCall": personal(
    { session_id: text, user_id: text, name: text, context_name: text, period_in_minutes: optional(number) },
    ({ session_id }, account, { world }) => {
      findChat(world, account, session_id);
    },
  ),
};
