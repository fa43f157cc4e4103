import { RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { isEmpty } from "@/library/Utils/objects";
import { createPages } from "@/library/Utils/pages";
import { functionFast, functionLast } from "@/library/Utils/timing";
import type { ChatChannel } from "@/modules/chat/types";
import { Config } from "@/services/Config";
import { Socket } from "@/services/Socket";
import { perUser } from "@/store/memory";
import { slIsMember } from "@/store/selectors/user";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import {
  LISTCHAT_LOAD,
  LISTCHAT_LOAD_BADGE,
  LISTCHAT_LOAD_BADGE_FAILD,
  LISTCHAT_LOAD_BADGE_SUCCESS,
  LISTCHAT_LOAD_FAILD,
  LISTCHAT_LOAD_FONE,
  LISTCHAT_LOAD_FONE_SUCCESS,
  LISTCHAT_LOAD_NEXT_CHATS,
  LISTCHAT_LOAD_SUCCESS,
  LISTCHAT_UPDATE_CHAT,
} from "../types";
import { loadInfoChannel, loadPageListChat } from "./channels";

const NEXT_PAGE_HOLD_MS = 1000;
const UPDATE_HOLD_MS = 500;

/** The price of a car may have changed since the chat about it began. */
async function refreshCar(chat: ChatChannel): Promise<ChatChannel> {
  const { car, context_type } = chat;
  if (context_type !== "car_buy" || !car) return chat;
  try {
    return { ...chat, car: (await RestV2.request("getCar", { uuid: car.uuid })).car };
  } catch {
    return chat;
  }
}

/** Loads the first page. It replaces the list, or refreshes it unseen. A list that can't be loaded stays as it is. */
export const onLoadChatList: Action<{ isFon?: boolean }> = (params, func) => async (dispatch, getState) => {
  const { isFon } = params;
  const isSameUser = watch(getState);
  dispatch({ type: isFon ? LISTCHAT_LOAD_FONE : LISTCHAT_LOAD });
  let chats: Record<string, ChatChannel> | undefined;
  if (slIsMember(getState())) {
    try {
      chats = await dispatch(loadPageListChat({ page: 1 }, func));
      void dispatch(onLoadBadge({}, func));
    } catch (error) {
      // A list without chats says itself that it could not be loaded.
      if (isSameUser() && !isEmpty(getState().chat.chats)) {
        void dispatch(func.info.onOpenError({ nameAction: "listchat.onLoadChatList", options: params, error }, func));
      }
    }
  } else {
    const known = await Promise.all(Object.values(getState().chat.chats).map(refreshCar));
    chats = Object.fromEntries(known.map((chat) => [chat.key, chat]));
  }
  if (!chats || !isSameUser()) dispatch({ type: LISTCHAT_LOAD_FAILD });
  else dispatch({ type: isFon ? LISTCHAT_LOAD_FONE_SUCCESS : LISTCHAT_LOAD_SUCCESS, payload: { chats } });
};

const pages = perUser(() => createPages(NEXT_PAGE_HOLD_MS));

export const onLoadNextPage: Action = (_params, func) => async (dispatch, getState) => {
  const load = async () => {
    const isSameUser = watch(getState);
    if (!slIsMember(getState())) throw new Error("A guest has no other chats");
    const { amountChannel } = Config.getConstants("constantListing");
    const page = Math.floor(Object.keys(getState().chat.chats).length / amountChannel) + 1;
    const chats = await dispatch(loadPageListChat({ page }, func));
    if (!isSameUser()) throw new Error("Another user is here now");
    return { chats };
  };
  void pages()(() => dispatch(ask(LISTCHAT_LOAD_NEXT_CHATS, load)));
};

/** Counts the unread messages of all chats but the open one. */
export const onLoadBadge: Action = () => async (dispatch, getState) => {
  const isSameUser = watch(getState);
  dispatch({ type: LISTCHAT_LOAD_BADGE });
  try {
    const { id: user_id = "" } = getState().user;
    const chats = await Socket.request("getChannels", { user_id, with_unread_messages_only: true });
    if (!isSameUser()) throw new Error("Another user is here now");
    const { targetIdChat } = getState().chat;
    const unread = chats.filter(({ key }) => key !== String(targetIdChat));
    const badge = Object.fromEntries(unread.map(({ key, unread_count = 0 }) => [key, unread_count]));
    dispatch({ type: LISTCHAT_LOAD_BADGE_SUCCESS, payload: { badge } });
  } catch (error) {
    dispatch({ type: LISTCHAT_LOAD_BADGE_FAILD, payload: { error } });
  }
};

interface ChangedChat {
  channel: string;
  callback?(): void;
}

/** Loads what is new of one chat. Of a burst of news the first and the last are followed. */
export const updateChat: Action<ChangedChat> = (params, func) => async (dispatch, getState) => {
  const { channel, callback } = params;
  const isSameUser = watch(getState);
  if (!slIsMember(getState())) return;

  const load = async () => {
    try {
      const chat = await dispatch(loadInfoChannel({ id: channel }, func));
      if (!isSameUser()) return;
      const { key, last_message } = chat;
      const messages = last_message ? { [last_message.id]: last_message } : {};
      dispatch({ type: LISTCHAT_UPDATE_CHAT, payload: { chats: { [key]: chat }, messages, id: channel } });
      callback?.();
    } catch (error) {
      if (!isSameUser()) return;
      const infoF = { callback: Boolean(callback), channel };
      void dispatch(func.info.onOpenError({ nameAction: "listchat.updateChat", options: params, infoF, error }, func));
    }
  };
  const guard = `updateChat${channel}`;
  let work: Promise<void> | undefined;
  const run = () => {
    work = load();
    return work;
  };
  void functionFast(guard, run, UPDATE_HOLD_MS);
  if (work) await work;
  else functionLast(guard, () => void dispatch(updateChat(params, func)), UPDATE_HOLD_MS);
};
