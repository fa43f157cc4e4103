import type { ServerFilter } from "@/api";
import type { SuggestHint } from "@/store/slices";

export const SUGGEST_SEARCH = "Suggest/SUGGEST_SEARCH";
export const SUGGEST_SEARCH_SUCCESS = "Suggest/SUGGEST_SEARCH_SUCCESS";
export const SUGGEST_SEARCH_FAILD = "Suggest/SUGGEST_SEARCH_FAILD";
export const SUGGEST_ADD_RECENT_HINT = "Suggest/SUGGEST_ADD_RECENT_HINT";
export const SUGGEST_DELETE_RECENT_HINT = "Suggest/SUGGEST_DELETE_RECENT_HINT";
export const SUGGEST_OPEN_HINTS = "Suggest/SUGGEST_OPEN_HINTS";
export const SUGGEST_CLOSE = "Suggest/SUGGEST_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [SUGGEST_SEARCH]: undefined;
    [SUGGEST_SEARCH_SUCCESS]: { hints: Record<string, SuggestHint>; lastSearchText: string; total?: number };
    [SUGGEST_SEARCH_FAILD]: undefined;
    [SUGGEST_ADD_RECENT_HINT]: { hint: SuggestHint };
    [SUGGEST_DELETE_RECENT_HINT]: { id: string };
    [SUGGEST_OPEN_HINTS]: { filter: ServerFilter; cars_count?: number | string };
    [SUGGEST_CLOSE]: undefined;
  }
}

/** A row of the screen: the id is the place in the server's answer, that of a recent hint its title. */
export interface SuggestEntry {
  id: string;
  title: string;
  isRecent?: boolean;
}
