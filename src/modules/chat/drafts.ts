import { CHAT_SUPPORT_ID } from "@/library/constants/chat";
import { ADSUBMISSION_OPEN_CHAT } from "@/modules/adsubmission/types";
import { INFOCAR_OPEN_CHAT } from "@/modules/infocar/types";
import { LISTCHAT_UPDATE_MANAGER_CHAT_ID, LISTCHAT_UPDATE_TARGET_CHAT_ID } from "@/modules/listchat/types";
import { PROFILE_OPEN_SUPPORT } from "@/modules/profile/types";
import { FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import { CHAT_OPEN_CHAT, CHAT_SAVE_DRAFT, CHAT_SAVE_TARGET, type DraftsSlice } from "./types";

const initial: DraftsSlice = { texts: {} };

function save({ texts }: DraftsSlice, id: string, text: string): DraftsSlice {
  const { [id]: _old, ...others } = texts;
  return { texts: text ? { ...others, [id]: text } : others };
}

/** A chat that gets another key takes its text along. */
function move(state: DraftsSlice, from: string, to: string): DraftsSlice {
  const { [from]: text, [to]: there } = state.texts;
  if (!text || from === to) return state;
  // A link may be followed again.
  const isThere = !there || there.endsWith(text);
  return save(save(state, from, ""), to, isThere ? there || text : `${there} ${text}`);
}

/** A text for a chat that was never opened must not get into the next one, which is another person's. */
const begin = (state: DraftsSlice) => save(state, "", "");
const open = (state: DraftsSlice, { id }: { id: string }) => move(state, "", id);

export const chatDrafts = createReducer<DraftsSlice>(initial, {
  [CHAT_OPEN_CHAT]: begin,
  [INFOCAR_OPEN_CHAT]: begin,
  [ADSUBMISSION_OPEN_CHAT]: begin,
  [PROFILE_OPEN_SUPPORT]: begin,
  [FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT]: begin,
  [CHAT_SAVE_DRAFT]: (state, { id, text }) => save(state, id, text),
  [CHAT_SAVE_TARGET]: open,
  [LISTCHAT_UPDATE_TARGET_CHAT_ID]: open,
  [LISTCHAT_UPDATE_MANAGER_CHAT_ID]: (state, { managerIdChat }) => move(state, CHAT_SUPPORT_ID, managerIdChat),
});
