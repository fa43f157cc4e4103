import { type Feature, laterCode } from "@/feature";
import { LISTCHAT_LOAD, LISTCHAT_LOAD_DEFAULT_CHATS } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** All chats of the user. */
export const listchat = {
  actions: { listchat: group("listchatActions") },
  screens: { listchat: screen("ListchatScreen") },
  busy: [LISTCHAT_LOAD, LISTCHAT_LOAD_DEFAULT_CHATS],
} satisfies Feature;
