import type { ServerFilter } from "@/api";
import { isNullable } from "@/library/Utils/guards";
import { clickstreamEvents } from "@/services/Clickstream";
import type { OptionsSlice, SuggestHint } from "@/store/slices";
import type { Action } from "@/store/types";
import { SUGGEST_ADD_RECENT_HINT, SUGGEST_CLOSE, SUGGEST_OPEN_HINTS, type SuggestEntry } from "../types";

const isSet = (value: unknown) => !isNullable(value) && !(Array.isArray(value) && value.length === 0);

function toFilter(
  { brand_id, model_id, folder_id }: SuggestHint,
  { regionFilter, radius }: Pick<OptionsSlice, "regionFilter" | "radius">,
): ServerFilter {
  const brand = {
    brand_id,
    mode: "include",
    ...(model_id && { model_id: [model_id] }),
    ...(folder_id && { folder_id: [folder_id] }),
  };
  const filter = { ...regionFilter, geo_distance: radius?.value, catalog: brand_id ? [brand] : [] };
  return Object.fromEntries(Object.entries(filter).filter(([, value]) => isSet(value)));
}

/** Lists the cars of a hint in the region of the user. */
export const onOpenListCar: Action<SuggestEntry> =
  ({ id, isRecent }) =>
  async (dispatch, getState) => {
    const { searcher, options } = getState();
    // The title of a recent hint may be a number, too.
    const hint = isRecent ? options.recentHints[id] : searcher.suggestHints[id];
    if (!hint) {
      dispatch({ type: SUGGEST_CLOSE });
      return;
    }
    dispatch({ type: SUGGEST_ADD_RECENT_HINT, payload: { hint } });
    clickstreamEvents.onSendOpenHint({
      searchText: searcher.lastSearchText,
      searchPosition: isRecent ? 0 : Number(id) + 1,
      searchResult: hint.title,
    });
    dispatch({ type: SUGGEST_OPEN_HINTS, payload: { cars_count: hint.cars_count, filter: toFilter(hint, options) } });
  };
