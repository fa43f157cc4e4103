import type { Action } from "@/store/types";
import { CHAT_CLEAR_TARGET_ID, CHAT_CLOSE } from "../types";
import { beginOpening, takeOpenedCount } from "./opened";

/** Closes the chat, with those that were opened over it. */
export const onClose: Action = () => async (dispatch) => {
  for (let left = takeOpenedCount(); left >= 0; left -= 1) dispatch({ type: CHAT_CLOSE });
};

/** The screen has gone: a chat that is still being opened must not come to the front any more. */
export const onClearCurrentIdChat: Action = () => async (dispatch) => {
  beginOpening();
  dispatch({ type: CHAT_CLEAR_TARGET_ID });
};
