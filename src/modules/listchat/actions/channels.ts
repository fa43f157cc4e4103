import type { Id } from "@/api";
import { isNotFalsy, isObject } from "@/library/Utils/guards";
import { sleep } from "@/library/Utils/timing";
import type { ChatChannel, ChatStart, Companion } from "@/modules/chat/types";
import { Config } from "@/services/Config";
import { insist, Socket } from "@/services/Socket";
import type { SocketCalls } from "@/services/Socket/calls";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { LISTCHAT_UPDATE_COMPANIONS } from "../types";

type About = Pick<ChatStart, "car_id" | "chat_name" | "chat_photo" | "context_type" | "skip_welcome_message">;

/** Finds the chat about something, or begins it. */
export const createChat: Action<About, ReturnType<SocketCalls["getContextChannel"]>> =
  (about) => (_dispatch, getState) =>
    insist(() => Socket.request("getContextChannel", about), watch(getState));

export const loadInfoChannel: Action<{ id: string }, Promise<ChatChannel>> =
  ({ id }) =>
  async (_dispatch, getState) => {
    const channel = await insist(() => Socket.request("getChannelInfo", { key: id }), watch(getState));
    return { ...channel, name: channel.name?.trim() ?? "" };
  };

interface Page {
  page: number;
  per_page?: number;
}

/** The chats of a page by their keys. */
export const loadPageListChat: Action<Page, Promise<Record<string, ChatChannel>>> =
  (page, func) => async (dispatch, getState) => {
    const { id: user_id = "" } = getState().user;
    const chats = await insist(() => Socket.request("getChannels", { user_id, ...page }), watch(getState));
    const authors = new Set(chats.map(({ last_message }) => last_message?.userId));
    void dispatch(loadInfoUser({ arrayId: [...authors] }, func));
    return Object.fromEntries(chats.map((chat) => [chat.key, chat]));
  };

const FRESH_MS = 300_000;

/** The card of the support is built in, and has no date. */
const isFresh = (card: Companion | undefined): boolean =>
  card !== undefined && (card.date === undefined || Date.now() - card.date <= FRESH_MS);

/** Somebody whose card the user may not see. */
const HIDDEN: Companion = { activity: "offline", family: "", name: "" };

function isHidden(error: unknown): boolean {
  const response = isObject(error) && isObject(error.response) ? error.response : {};
  return response.code === 1000 && String(response.message).includes("PermissionDenied");
}

/** Loads the cards of people who write, one at a time. Those that fail are asked for again after all others. */
export const loadInfoUser: Action<{ arrayId: (Id | undefined)[] }> =
  ({ arrayId }) =>
  async (dispatch, getState) => {
    const isSameUser = watch(getState);
    const { countAttempt, timeAwait } = Config.getConstants("socket").default;

    const load = async (id: Id): Promise<boolean> => {
      if (isFresh(getState().chat.companions[id])) return true;
      const info = await Socket.request("getMembership", { user_id: id }).catch((error) =>
        isHidden(error) ? HIDDEN : undefined,
      );
      if (info && isSameUser()) {
        dispatch({ type: LISTCHAT_UPDATE_COMPANIONS, payload: { id, info, date: Date.now() } });
      }
      return info !== undefined;
    };

    let waiting = arrayId.filter(isNotFalsy);
    for (let attempt = 0; waiting.length > 0 && attempt <= countAttempt; attempt += 1) {
      if (attempt > 0) await sleep(timeAwait);
      const failed: Id[] = [];
      for (const id of waiting.reverse()) {
        if (!isSameUser()) return;
        if (!(await load(id))) failed.push(id);
      }
      waiting = failed;
    }
  };
