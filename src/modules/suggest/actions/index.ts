import { sends } from "@/feature";
import { SUGGEST_CLOSE, SUGGEST_DELETE_RECENT_HINT, type SuggestEntry } from "../types";
import { onOpenListCar } from "./onOpenListCar";
import { onChange, onStopSearch } from "./search";

export const suggestActions = {
  onChange,
  onStopSearch,
  onOpenListCar,
  onClose: sends(SUGGEST_CLOSE),
  onDeleteRecent: sends(SUGGEST_DELETE_RECENT_HINT, ({ id }: Pick<SuggestEntry, "id">) => ({ id })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    suggest: typeof suggestActions;
  }
}
