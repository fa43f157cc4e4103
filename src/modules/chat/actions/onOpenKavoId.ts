import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN } from "@/modules/entername/types";
import { Navigation } from "@/services/Navigation";
import type { Action, Operation } from "@/store/types";
import { CHAT_OPEN_KAVO_ID } from "../types";

interface Question {
  onSuccess?(): unknown;
  onClose?(): void;
}

/** Asks a user for his name when he has none: without it he can't write. False when there is no need to. */
export const askName =
  ({ onSuccess, onClose }: Question): Operation<boolean> =>
  (dispatch, getState) => {
    if (getState().user.given_name) return false;
    const goOn = () => {
      dispatch({ type: ENTER_NAME_CLOSE });
      onSuccess?.();
    };
    dispatch({ type: ENTER_NAME_OPEN, payload: { onSuccess: goOn, onClose, required: true } });
    return true;
  };

/** Signs a guest in from the chat that he reads. */
export const onOpenKavoId: Action<{ analyticsLabel?: string; mod?: string }> =
  (params, func) => async (dispatch, getState) => {
    const { targetIdChat = "", chats } = getState().chat;
    const callback = () => dispatch(askName({ onClose: () => void Navigation.pop("chat") }));
    void dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
    void dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
    dispatch({ type: CHAT_OPEN_KAVO_ID, payload: { ...params, targetChat: chats[targetIdChat] ?? {} } });
  };
