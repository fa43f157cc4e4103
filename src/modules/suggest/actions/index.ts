import { sends } from "../../sends";
import { SUGGEST_CLOSE, SUGGEST_DELETE_RECENT_HINT, type SuggestEntry } from "../types";
import { onOpenListCar } from "./onOpenListCar";
import { onChange, onStopSearch } from "./search";

export const suggestActions = {
  onChange,
  onStopSearch,
  onOpenListCar,
  onClose: sends<object>(SUGGEST_CLOSE, (params) => ({ ...params })),
  onDeleteRecent: sends<Pick<SuggestEntry, "id">>(SUGGEST_DELETE_RECENT_HINT, ({ id }) => ({ id })),
};
