import type { Id } from "@/api";
import { notBuiltAction } from "@/feature";
import type { ChatChannel, ChatStart } from "@/modules/chat/types";

export const listchatActions = {
  onLoadChatList: notBuiltAction<{ isFon?: boolean }>(),
  onLoadNextPage: notBuiltAction(),
  onLoadBadge: notBuiltAction(),
  onOpenChat: notBuiltAction<{ id: string }>(),
  /** Whether the chat's introduction was opened instead of the chat. */
  onTryToShowOnboarding: notBuiltAction<{ targetChat?: ChatStart | ChatChannel }, boolean>(false),
  onListenAnalytics: notBuiltAction(),
  subscribeEvent: notBuiltAction<{ id?: Id }>(),
  loadInfoUser: notBuiltAction<{ arrayId: (Id | undefined)[] }>(),
  syncLoadChats: notBuiltAction(),
  /** The chats that the server offers to everybody, without an account. */
  createLocalChat: notBuiltAction<{ carId?: Id; subject?: string }, { chats?: Record<string, ChatChannel> }>({}),
  /** Finds or opens the chat about something. */
  createChat: notBuiltAction<
    Pick<ChatStart, "car_id" | "chat_name" | "chat_photo" | "context_type" | "skip_welcome_message">,
    ChatChannel | undefined
  >(undefined),
  loadInfoChannel: notBuiltAction<{ id: string }, ChatChannel | undefined>(undefined),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    listchat: typeof listchatActions;
  }
}
