import type { Id } from "@/api";
import type { ChatChannel, Companion, CreatedChat, MessageMap } from "@/modules/chat/types";

export const LISTCHAT_LOAD = "Listchat/LISTCHAT_LOAD";
export const LISTCHAT_LOAD_SUCCESS = "Listchat/LISTCHAT_LOAD_SUCCESS";
export const LISTCHAT_LOAD_FAILD = "Listchat/LISTCHAT_LOAD_FAILD";
export const LISTCHAT_LOAD_FONE = "Listchat/LISTCHAT_LOAD_FONE";
export const LISTCHAT_LOAD_FONE_SUCCESS = "Listchat/LISTCHAT_LOAD_FONE_SUCCESS";
export const LISTCHAT_LOAD_NEXT_CHATS = "Listchat/LISTCHAT_LOAD_NEXT_CHATS";
export const LISTCHAT_LOAD_NEXT_CHATS_SUCCESS = "Listchat/LISTCHAT_LOAD_NEXT_CHATS_SUCCESS";
export const LISTCHAT_LOAD_NEXT_CHATS_FAILD = "Listchat/LISTCHAT_LOAD_NEXT_CHATS_FAILD";
export const LISTCHAT_CREATE_LOCAL_CHAT = "Listchat/LISTCHAT_CREATE_LOCAL_CHAT";
export const LISTCHAT_UPDATE_MANAGER_CHAT_ID = "Listchat/LISTCHAT_UPDATE_MANAGER_CHAT_ID";
export const LISTCHAT_SYNC_SUCCESS = "Listchat/LISTCHAT_SYNC_SUCCESS";
export const LISTCHAT_UPDATE_TARGET_CHAT_ID = "Listchat/LISTCHAT_UPDATE_TARGET_CHAT_ID";
export const LISTCHAT_TYPING_IN_CHAT = "Listchat/LISTCHAT_TYPING_IN_CHAT";
export const LISTCHAT_UPDATE_CHAT = "Listchat/LISTCHAT_UPDATE_CHAT";
export const LISTCHAT_LOAD_BADGE = "Listchat/LISTCHAT_LOAD_BADGE";
export const LISTCHAT_LOAD_BADGE_SUCCESS = "Listchat/LISTCHAT_LOAD_BADGE_SUCCESS";
export const LISTCHAT_LOAD_BADGE_FAILD = "Listchat/LISTCHAT_LOAD_BADGE_FAILD";
export const LISTCHAT_NEW_BADGE = "Listchat/LISTCHAT_NEW_BADGE";
export const LISTCHAT_DELETE_BADGE = "Listchat/LISTCHAT_DELETE_BADGE";
export const LISTCHAT_LOAD_DEFAULT_CHATS = "Listchat/LISTCHAT_LOAD_DEFAULT_CHATS";
export const LISTCHAT_LOAD_DEFAULT_CHATS_SUCCESS = "Listchat/LISTCHAT_LOAD_DEFAULT_CHATS_SUCCESS";
export const LISTCHAT_LOAD_DEFAULT_CHATS_FAILD = "Listchat/LISTCHAT_LOAD_DEFAULT_CHATS_FAILD";
export const LISTCHAT_LISTEN_ANALYTICS = "Listchat/LISTCHAT_LISTEN_ANALYTICS";
export const LISTCHAT_UPDATE_COMPANIONS = "Listchat/LISTCHAT_UPDATE_COMPANIONS";
export const LISTCHAT_UPDATE_COMPANION_STATUS = "Listchat/LISTCHAT_UPDATE_COMPANION_STATUS";
export const LISTCHAT_REMOVE_LOCAL_CHATS = "Listchat/LISTCHAT_REMOVE_LOCAL_CHATS";
export const LISTCHAT_MANAGER_MSQ_READ = "Listchat/LISTCHAT_MANAGER_MSQ_READ";
/** The user has read a chat, perhaps on another device. */
export const LISTCHAT_OWN_READ = "Listchat/LISTCHAT_OWN_READ";
export const LISTCHAT_ANALYTICS_CREATE_CHAT = "Listchat/LISTCHAT_ANALYTICS_CREATE_CHAT";

type ChatMap = Record<string, ChatChannel>;

declare module "@/store/payloads" {
  interface Payloads {
    [LISTCHAT_LOAD]: undefined;
    [LISTCHAT_LOAD_SUCCESS]: { chats?: ChatMap };
    [LISTCHAT_LOAD_FAILD]: undefined;
    [LISTCHAT_LOAD_FONE]: undefined;
    [LISTCHAT_LOAD_FONE_SUCCESS]: { chats?: ChatMap };
    [LISTCHAT_LOAD_NEXT_CHATS]: undefined;
    [LISTCHAT_LOAD_NEXT_CHATS_SUCCESS]: { chats?: ChatMap };
    [LISTCHAT_LOAD_NEXT_CHATS_FAILD]: undefined;
    [LISTCHAT_LOAD_DEFAULT_CHATS]: undefined;
    [LISTCHAT_LOAD_DEFAULT_CHATS_SUCCESS]: undefined;
    [LISTCHAT_LOAD_DEFAULT_CHATS_FAILD]: undefined;
    [LISTCHAT_CREATE_LOCAL_CHAT]: {
      chats?: ChatMap;
      messages?: Record<string, MessageMap>;
      badge?: Record<string, number>;
    };
    [LISTCHAT_REMOVE_LOCAL_CHATS]: { local_chats: ChatChannel[] };
    [LISTCHAT_SYNC_SUCCESS]: { chats?: ChatMap };
    [LISTCHAT_UPDATE_MANAGER_CHAT_ID]: { managerIdChat: string; targetIdChat?: string };
    [LISTCHAT_UPDATE_TARGET_CHAT_ID]: { id: string };
    [LISTCHAT_UPDATE_CHAT]: { chats?: ChatMap; messages: MessageMap; id: string };
    [LISTCHAT_TYPING_IN_CHAT]: { channel: string; user: Id; status: boolean };
    [LISTCHAT_LOAD_BADGE]: undefined;
    [LISTCHAT_LOAD_BADGE_SUCCESS]: { badge: Record<string, number> };
    [LISTCHAT_LOAD_BADGE_FAILD]: { error: unknown };
    [LISTCHAT_NEW_BADGE]: { channel: string };
    [LISTCHAT_DELETE_BADGE]: { channel: string };
    [LISTCHAT_UPDATE_COMPANIONS]: { id: Id; info: Companion; date: number };
    [LISTCHAT_UPDATE_COMPANION_STATUS]: { id: Id; activity?: string };
    [LISTCHAT_MANAGER_MSQ_READ]: { channel: string; seqread: number };
    [LISTCHAT_OWN_READ]: { channel: string; seq: number };
    [LISTCHAT_LISTEN_ANALYTICS]: undefined;
    [LISTCHAT_ANALYTICS_CREATE_CHAT]: CreatedChat;
  }
}
