import type { Account } from "../data/accounts";
import { guestChats, presentForGuest, presentMessage } from "../data/chats";
import { scenarios } from "../data/content/chats";
import type { World } from "../data/world";
import { checkUser, endpoint, type Family, personal } from "../endpoint";
import { number, optional, text } from "../input";
import { Refusal } from "../refusal";

function findChat({ chats }: World, owner: Account, key: string) {
  const chat = chats.find(key);
  if (!chat || chat.owner !== owner) throw new Refusal(404, "ChannelNotFound");
  return chat;
}

export const chat: Family = {
  "/chat/getCurrentTime": endpoint({}, () => ({ milliseconds: Date.now() })),

  // Either all of them are asked for, or those about a car or a subject.
  "/chat/getDefaultChannels": endpoint(
    { car_id: optional(text), subject: optional(text) },
    ({ car_id, subject = "" }, { world, origin }) => {
      if (car_id === undefined ? subject : !car_id && !subject) throw new Refusal(400, "InvalidRequest");
      const car = world.cars.find(({ id }) => String(id) === car_id);
      return { channels: guestChats(car, subject).map((chat) => presentForGuest(chat, origin)) };
    },
  ),

  "/chat/loadHistory": personal(
    { chan: text, limit: number, seq: number },
    ({ chan, limit, seq }, account, { world, origin }) => {
      const messages = findChat(world, account, chan).messages.filter((message) => seq === 0 || message.seq <= seq);
      return messages.length > 0
        ? { messages: messages.slice(-limit).map((each) => presentMessage(each, origin)) }
        : {};
    },
  ),

  "/botfather/v2/canStartContext": personal(
    { user_id: number, context_name: text },
    ({ user_id, context_name }, account) => {
      checkUser(account, user_id);
      return Object.hasOwn(scenarios, context_name) ? { can: true } : {};
    },
  ),
  "/botfather/v2/startContext": personal(
    { session_id: text, context_name: text, desired_context_name: text, user_id: text, car_id: text },
    ({ session_id, context_name, user_id }, account, { world }) => {
      checkUser(account, user_id);
      world.chats.startBot(findChat(world, account, session_id), context_name);
    },
  ),
  "/botfather/v2/switchOff": personal(
    { session_id: text, user_id: text },
    ({ session_id, user_id }, account, { world }) => {
      checkUser(account, user_id);
      world.chats.stopBot(findChat(world, account, session_id));
    },
  ),
  "/botfather/addChatDelayCall": personal(
    { session_id: text, user_id: text, name: text, context_name: text, period_in_minutes: optional(number) },
    ({ session_id, user_id }, account, { world }) => {
      checkUser(account, user_id);
      findChat(world, account, session_id);
    },
  ),
};
