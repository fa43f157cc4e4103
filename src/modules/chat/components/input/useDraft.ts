import { useDispatch, useSelector } from "react-redux";
import { keepWritten } from "@/store/persist";
import type { Dispatch, RootState } from "@/store/types";
import { CHAT_SAVE_DRAFT } from "../../types";

/** What the user has typed in a chat and not sent. It stays while he looks elsewhere, and when the app is closed. */
export function useDraft(id: string): [text: string, setText: (text: string) => void] {
  const dispatch: Dispatch = useDispatch();
  const text = useSelector(({ chatDrafts }: RootState) => chatDrafts.texts[id] ?? "");
  const setText = (next: string) => {
    dispatch({ type: CHAT_SAVE_DRAFT, payload: { id, text: next } });
    keepWritten();
  };
  return [text, setText];
}
