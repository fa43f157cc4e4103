export const SUGGEST_SEARCH = "Suggest/SUGGEST_SEARCH";
export const SUGGEST_SEARCH_SUCCESS = "Suggest/SUGGEST_SEARCH_SUCCESS";
export const SUGGEST_SEARCH_FAILD = "Suggest/SUGGEST_SEARCH_FAILD";
export const SUGGEST_ADD_RECENT_HINT = "Suggest/SUGGEST_ADD_RECENT_HINT";
export const SUGGEST_DELETE_RECENT_HINT = "Suggest/SUGGEST_DELETE_RECENT_HINT";
export const SUGGEST_OPEN_HINTS = "Suggest/SUGGEST_OPEN_HINTS";
export const SUGGEST_CLOSE = "Suggest/SUGGEST_CLOSE";

/** Something to look for, as the server proposes it. */
export interface SuggestHint {
  title: string;
  brand_id?: number;
  model_id?: number;
  folder_id?: number;
  /** Of the cars that fit. */
  cars_count?: number;
}

/** A row of the screen: the id is the place in the server's answer, that of a recent hint its title. */
export interface SuggestEntry {
  id: string;
  title: string;
  isRecent?: boolean;
}
