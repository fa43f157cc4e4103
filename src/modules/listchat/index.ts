import { type Feature, laterCode, notBuiltScreen } from "@/feature";
import { LISTCHAT_LOAD, LISTCHAT_LOAD_DEFAULT_CHATS } from "./types";

const { group } = laterCode(() => import("./code"));

/** All chats of the user. */
export const listchat = {
  actions: { listchat: group("listchatActions") },
  screens: { listchat: notBuiltScreen("listchat") },
  busy: [LISTCHAT_LOAD, LISTCHAT_LOAD_DEFAULT_CHATS],
} satisfies Feature;
