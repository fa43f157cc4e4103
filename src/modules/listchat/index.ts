import { type Feature, notBuiltAction, notBuiltScreen } from "@/feature";
import { LISTCHAT_LOAD, LISTCHAT_LOAD_DEFAULT_CHATS } from "./types";

const actions = {
  onLoadChatList: notBuiltAction<{ isFon?: boolean }>(),
  onLoadBadge: notBuiltAction(),
  subscribeEvent: notBuiltAction<{ id?: number | string }>(),
  loadInfoUser: notBuiltAction<{ arrayId: (number | string | undefined)[] }>(),
  syncLoadChats: notBuiltAction(),
  createLocalChat: notBuiltAction<{ carId?: number | string; subject?: string }>(),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    listchat: typeof actions;
  }
}

/** All chats of the user. */
export const listchat = {
  actions: { listchat: actions },
  screens: { listchat: notBuiltScreen("listchat") },
  busy: [LISTCHAT_LOAD, LISTCHAT_LOAD_DEFAULT_CHATS],
} satisfies Feature;
