import type { Action } from "@/store/types";
import { CHAT_CLEAR_TARGET_ID, CHAT_CLOSE } from "../types";
import { takeScreensToClose } from "./opened";

/** Closes the chat, with those that were opened over it. */
export const onClose: Action = () => async (dispatch) => {
  for (let left = takeScreensToClose(); left >= 0; left -= 1) dispatch({ type: CHAT_CLOSE });
};

/** The screen has gone. */
export const onClearCurrentIdChat: Action = () => async (dispatch) => {
  dispatch({ type: CHAT_CLEAR_TARGET_ID });
};
