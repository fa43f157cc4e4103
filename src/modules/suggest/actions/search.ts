import { RestV2 } from "@/api";
import { functionLast } from "@/library/Utils/timing";
import { watch } from "@/store/session";
import type { Action, GetState } from "@/store/types";
import { SUGGEST_SEARCH, SUGGEST_SEARCH_FAILD, SUGGEST_SEARCH_SUCCESS } from "../types";

const PAUSE_MS = 300;

/** Only the search for the last text may change what the screen shows. */
const watchSearch = (getState: GetState) => watch(getState, { isPublic: true, latest: "suggest.onChange" });

/** Looks for hints once the user pauses. */
export const onChange: Action<{ text: string }> =
  ({ text }) =>
  async (dispatch, getState) => {
    const isLatest = watchSearch(getState);

    const load = async () => {
      if (!isLatest()) return;
      const lastSearchText = text.trim();
      try {
        const { hints, total } = await RestV2.request("suggestHints", { text: lastSearchText });
        if (!isLatest()) return;
        const payload = { hints: Object.fromEntries(hints.map((hint, place) => [place, hint])), lastSearchText, total };
        dispatch({ type: SUGGEST_SEARCH_SUCCESS, payload });
      } catch {
        if (isLatest()) dispatch({ type: SUGGEST_SEARCH_FAILD });
      }
    };
    dispatch({ type: SUGGEST_SEARCH });
    functionLast("suggestHints", load, PAUSE_MS);
  };

/** The user has chosen or goes away: the hints stay as he saw them. */
export const onStopSearch: Action = () => async (dispatch, getState) => {
  watchSearch(getState);
  if (getState().loaded[SUGGEST_SEARCH]) dispatch({ type: SUGGEST_SEARCH_FAILD });
};
