import { createChat, loadInfoChannel, loadInfoUser, loadPageListChat } from "./channels";
import { createLocalChat } from "./guest";
import { onLoadBadge, onLoadChatList, onLoadNextPage, updateChat } from "./list";
import { onListenAnalytics, onOpenChat, onTryToShowOnboarding } from "./opening";
import { subscribeEvent } from "./subscribeEvent";
import { syncLoadChats } from "./syncLoadChats";

export const listchatActions = {
  onLoadChatList,
  onLoadNextPage,
  onLoadBadge,
  onOpenChat,
  onTryToShowOnboarding,
  onListenAnalytics,
  subscribeEvent,
  syncLoadChats,
  createLocalChat,
  createChat,
  loadInfoChannel,
  loadInfoUser,
  loadPageListChat,
  updateChat,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    listchat: typeof listchatActions;
  }
}
