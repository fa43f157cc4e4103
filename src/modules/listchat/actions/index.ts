import { later } from "../../later";

export const listchatActions = {
  onLoadChatList: later<{ isFon?: boolean }>(),
  onLoadBadge: later(),
  subscribeEvent: later<{ id?: number | string }>(),
  loadInfoUser: later<{ arrayId: (number | string | undefined)[] }>(),
  syncLoadChats: later(),
  createLocalChat: later<{ carId?: number | string; subject?: string }>(),
};
