import { later } from "../../later";
import { type Link, sends } from "../../sends";
import { CHAT_OPEN_CHAT } from "../types";

export const chatActions = {
  subscribe: later<{ targetIdChat: string }>(),
  syncMsg: later(),
  loadMsgHttp: later<{ key: string; seq: number; limit?: number }, object[]>([]),
  saveMsg: later<{ key: string; msgResponse: object[] }>(),
  onInitDeeplink: sends<Link>(CHAT_OPEN_CHAT),
};
