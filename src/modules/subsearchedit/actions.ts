import { sends } from "@/feature";
import type { Action } from "@/store/types";
import { SUBSEARCH_EDIT_CLOSE, SUBSEARCH_EDIT_OPEN } from "./types";

const onOpen: Action<{ id: number | string }> =
  ({ id }) =>
  async (dispatch, getState) => {
    dispatch({ type: SUBSEARCH_EDIT_OPEN, payload: { info: getState().searchsub.subs[id] } });
  };

interface EditedSearch {
  id: number | string;
  title: string;
  notify_type: string;
}

/** The sheet doesn't wait for the server. */
const onSaveSearchSub: Action<EditedSearch> =
  ({ id, title, notify_type }, func) =>
  async (dispatch) => {
    void dispatch(func.favorites.updateSearchSub({ id, title, notify_type }, func));
  };

export const subsearcheditActions = { onOpen, onClose: sends(SUBSEARCH_EDIT_CLOSE), onSaveSearchSub };

declare module "@/store/methods" {
  interface MethodRegistry {
    subsearchedit: typeof subsearcheditActions;
  }
}
