import { CHAT_SUPPORT_ID } from "@/library/constants/chat";
import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import type { Action, ActionGroup, RootState } from "@/store/types";
import { CHAT_DELETE_MSG_LOCAL_REGUEST } from "../types";

const isAction = (value: unknown): value is ActionGroup[string] => typeof value === "function";

/** Under which name something may be remembered for a chat. */
function findRequest({ chat }: RootState, key: string): string | undefined {
  const { car, context_type } = chat.chats[key] ?? {};
  const names = [key === chat.managerIdChat ? CHAT_SUPPORT_ID : car?.uuid, context_type];
  return names.find((name) => name && Object.hasOwn(chat.localRequest, name));
}

/** Does what the user asked for in this chat before he signed in: once, and only while the chat is open. */
export const onLocalRequest: Action<{ targetIdChat: string }> =
  ({ targetIdChat: key }, func) =>
  async (dispatch, getState) => {
    const { chat } = getState();
    const id = findRequest(getState(), key);
    if (!id || chat.targetIdChat !== key) return;
    const { nameAction, paramsAction } = chat.localRequest[id];
    const action = nameAction
      .split(".")
      .reduce<unknown>((place, part) => (isObject(place) ? Reflect.get(place, part) : undefined), func);
    // Forgotten at once: the chat may be opened again before the action has ended.
    dispatch({ type: CHAT_DELETE_MSG_LOCAL_REGUEST, payload: { id } });
    if (!isAction(action)) return;
    try {
      await dispatch(action({ ...paramsAction, idChat: key }, func));
    } catch (error) {
      log("@func", "chat.onLocalRequest", nameAction, error);
    }
  };
