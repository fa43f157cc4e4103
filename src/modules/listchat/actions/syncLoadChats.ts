import { CHAT_SUPPORT_ID } from "@/library/constants/chat";
import { subjectOfChat } from "@/library/Utils/cars";
import { tryToFill } from "@/library/Utils/timing";
import { CHAT_SAVE_DRAFT, type ChatChannel } from "@/modules/chat/types";
import { Socket } from "@/services/Socket";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import {
  LISTCHAT_ANALYTICS_CREATE_CHAT,
  LISTCHAT_CREATE_LOCAL_CHAT,
  LISTCHAT_REMOVE_LOCAL_CHATS,
  LISTCHAT_SYNC_SUCCESS,
  LISTCHAT_UPDATE_MANAGER_CHAT_ID,
  LISTCHAT_UPDATE_TARGET_CHAT_ID,
} from "../types";
import { createChat } from "./channels";
import { updateChat } from "./list";

const byKey = (chats: ChatChannel[]) => Object.fromEntries(chats.map((chat) => [chat.key, chat]));

/** Begins on the server the chat that a guest had begun here; gives its new key. */
const moveToServer: Action<{ chat: ChatChannel & { skip_welcome_message?: boolean } }, Promise<string>> =
  ({ chat }, func) =>
  async (dispatch) => {
    const { car, name, avatar, context_type, skip_welcome_message = false } = chat;
    const about = { car_id: car?.id ?? 0, chat_name: name, chat_photo: avatar, context_type, skip_welcome_message };
    const made = await dispatch(createChat(about, func));
    dispatch({
      type: LISTCHAT_ANALYTICS_CREATE_CHAT,
      payload: {
        carID: car?.uuid,
        topic: made.key,
        context_type: made.context_type,
        label: subjectOfChat(car?.is_new),
      },
    });
    return made.key;
  };

/**
 * Follows each connection: the chats that the user began as a guest become his own, and the support chat gets its key.
 * The chat on screen stays open. What can't be moved is kept, and tried again: until then nobody can write there.
 */
export const syncLoadChats: Action<{ isFon?: boolean }> = (params, func) => async (dispatch, getState) => {
  const isSameUser = watch(getState);
  const isOpen = (key: string) => String(getState().chat.targetIdChat ?? "") === key;
  const { targetIdChat, managerIdChat, chats } = getState().chat;
  const local = Object.values(chats).filter(({ isLocal, key }) => isLocal && key !== CHAT_SUPPORT_ID);
  const waiting = new Set(local);
  /** The new key of the chat on screen. */
  let opened = "";
  dispatch({ type: LISTCHAT_REMOVE_LOCAL_CHATS, payload: { local_chats: local } });
  try {
    const support = await Socket.request("getCommonChannel", {});
    if (!isSameUser()) return;
    if (isOpen(managerIdChat)) opened = support;
    dispatch({
      type: LISTCHAT_UPDATE_MANAGER_CHAT_ID,
      payload: { managerIdChat: support, ...(opened && { targetIdChat: opened }) },
    });

    const move = async (chat: ChatChannel) => {
      const key = await dispatch(moveToServer({ chat }, func));
      waiting.delete(chat);
      // What a link has written in the field goes with the chat.
      const { [chat.key]: text } = getState().chatDrafts.texts;
      if (text) {
        dispatch({ type: CHAT_SAVE_DRAFT, payload: { id: key, text } });
        dispatch({ type: CHAT_SAVE_DRAFT, payload: { id: chat.key, text: "" } });
      }
      if (isOpen(chat.key)) opened = key;
    };
    const moves = local.map(move);
    await Promise.allSettled(moves);
    if (!isSameUser()) return;

    const own = Object.values(getState().chat.chats).filter(({ isLocal }) => !isLocal);
    dispatch({ type: LISTCHAT_SYNC_SUCCESS, payload: { chats: byKey(own) } });
    if (opened) {
      const id = opened;
      dispatch({ type: LISTCHAT_UPDATE_TARGET_CHAT_ID, payload: { id } });
      const callback = () => {
        if (isOpen(id)) void dispatch(func.chat.onInit({ id }, func));
      };
      void dispatch(updateChat({ channel: id, callback }, func));
    }
    // What has moved is the user's, whatever became of the others.
    await Promise.all(moves);
  } catch (error) {
    if (!isSameUser()) return;
    dispatch({ type: LISTCHAT_CREATE_LOCAL_CHAT, payload: { chats: byKey([...waiting]) } });
    const isOwed = () => isSameUser() && Object.values(getState().chat.chats).some(({ isLocal }) => isLocal);
    tryToFill("guestChats", isOwed, () => dispatch(syncLoadChats({ isFon: true }, func)));
    if (params.isFon) return;
    const infoF = { local_chats: local, targetIdChat };
    void dispatch(func.info.onOpenError({ nameAction: "listchat.syncLoadChats", options: {}, infoF, error }, func));
  }
};
