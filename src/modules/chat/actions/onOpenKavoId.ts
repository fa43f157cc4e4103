import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { CHAT_OPEN_KAVO_ID } from "../types";

/** Signs a guest in from the chat that he reads. */
export const onOpenKavoId: Action<{ analyticsLabel?: string; mod?: string }> =
  (params, func) => async (dispatch, getState) => {
    const { targetIdChat = "", chats } = getState().chat;
    const callback = () => dispatch(func.entername.askName({ onClose: () => void Navigation.pop("chat") }, func));
    void dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
    void dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
    dispatch({ type: CHAT_OPEN_KAVO_ID, payload: { ...params, targetChat: chats[targetIdChat] ?? {} } });
  };
