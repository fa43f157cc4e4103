import { type Channel, type Id, RestV2 } from "@/api";
import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { parseObjectMsg } from "@/library/Utils/messages";
import { text } from "@/library/Utils/shapes";
import { fromEncode } from "@/library/Utils/text";
import type { ChatChannel, ChatMessage, MessageMap } from "@/modules/chat/types";
import { readChannel, readMeta } from "@/services/Socket/channels";
import { slIsMember } from "@/store/selectors/user";
import type { Action } from "@/store/types";
import {
  LISTCHAT_CREATE_LOCAL_CHAT,
  LISTCHAT_LOAD_DEFAULT_CHATS,
  LISTCHAT_LOAD_DEFAULT_CHATS_FAILD,
  LISTCHAT_LOAD_DEFAULT_CHATS_SUCCESS,
} from "../types";

/** Only who has just installed the app is told of greetings that he hasn't read. */
const NEWCOMER_MS = 60_000;
const HELPER_ID = 1;

/** The greetings of a chat, which seem to have been written just now, one a second. */
function readGreetings(messages: Channel["messages"]): MessageMap {
  const now = Date.now();
  const read = ({ payload }: Channel["messages"][number], place: number): ChatMessage => {
    const message: unknown = fromEncode(payload);
    const { d, t } = isObject(message) ? message : {};
    const time = now - (messages.length + 1 - place) * 1000;
    return { id: place + 1, userId: HELPER_ID, time, ...parseObjectMsg(d, text(t)) };
  };
  return Object.fromEntries(messages.map(read).map((message, place) => [place, message]));
}

async function readGuestChat(channel: Channel, place: number): Promise<ChatChannel> {
  const { car_uuid: uuid } = readMeta(channel);
  const car = uuid ? (await RestV2.request("getCar", { uuid })).car : undefined;
  return { ...readChannel(channel), key: channel.key || String(place), isLocal: true, car };
}

interface GuestChats {
  chats?: Record<string, ChatChannel>;
  messages?: Record<string, MessageMap>;
}

/** The chats that the server offers to everybody, without an account: all of them, or those about one thing. */
export const createLocalChat: Action<{ carId?: Id; subject?: string }, Promise<GuestChats>> =
  ({ carId, subject }) =>
  async (dispatch, getState) => {
    dispatch({ type: LISTCHAT_LOAD_DEFAULT_CHATS });
    try {
      const { channels } = await RestV2.request("getDefaultChannels", { carId, subject });
      const known = await Promise.all(channels.map(readGuestChat));
      if (slIsMember(getState())) throw new Error("The guest has signed in");

      const chats = Object.fromEntries(known.map((chat) => [chat.key, chat]));
      const greeted = channels
        .map(({ messages, unread = 0 }, place) => ({ key: known[place].key, messages, unread }))
        .filter(({ messages }) => messages.length > 0);
      const messages = Object.fromEntries(greeted.map((chat) => [chat.key, readGreetings(chat.messages)]));
      const isNewcomer = Date.now() - getState().app.dateFirstOpen < NEWCOMER_MS;
      const badge = isNewcomer ? Object.fromEntries(greeted.map(({ key, unread }) => [key, unread])) : {};
      dispatch({ type: LISTCHAT_CREATE_LOCAL_CHAT, payload: { chats, messages, badge } });
      dispatch({ type: LISTCHAT_LOAD_DEFAULT_CHATS_SUCCESS });
      return { chats, messages };
    } catch (error) {
      log("@func", "listchat.createLocalChat", error);
      dispatch({ type: LISTCHAT_LOAD_DEFAULT_CHATS_FAILD });
      return {};
    }
  };
