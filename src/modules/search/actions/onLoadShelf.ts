import { ClientTokenType, type RequestAnswer, RestV2 } from "@/api";
import { log } from "@/library/log";
import { tryToFill } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import type { ShelfItem } from "@/store/slices";
import type { Action } from "@/store/types";
import { SEARCH_LOAD_SHELF, SEARCH_LOAD_SHELF_FAILED, SEARCH_LOAD_SHELF_SUCCESS } from "../types";

const picture = (given?: { url?: string } | null) => (given?.url ? given : undefined);

const toShelfItem = ({ id, alias, title, sort, services }: RequestAnswer<"getShowcases">[number]): ShelfItem => ({
  id,
  alias: alias || String(id),
  title,
  sort,
  services: (services ?? [])
    .filter(({ isActive }) => isActive)
    .map((service) => ({
      id: service.id,
      alias: service.alias,
      title: service.title,
      text: service.text ?? "",
      icon: picture(service.icon),
      link: service.link,
      remoteConfig: service.remoteConfig,
      titleColor: service.titleColor || undefined,
      textColor: service.textColor || undefined,
      backgroundColor: service.backgroundColor || undefined,
      backgroundImage: picture(service.backgroundImage),
      advertisement: service.advertisement,
    })),
});

const mostRepeats = () => Config.config.constants.rest.default?.countAttempt ?? 0;

/** Loads the services; a failed load is repeated at once, with a fresh token. */
export const onLoadShelf: Action<{ _amount?: number }> = (params, func) => async (dispatch, getState) => {
  const { _amount = 0 } = params;
  dispatch({ type: SEARCH_LOAD_SHELF });
  try {
    const showcases = await RestV2.request("getShowcases", { tokens: [ClientTokenType.JWT] });
    dispatch({ type: SEARCH_LOAD_SHELF_SUCCESS, payload: { shelfItems: showcases.map(toShelfItem) } });
  } catch (error) {
    log("@func", "search.onLoadShelf err", error);
    if (_amount >= mostRepeats()) {
      dispatch({ type: SEARCH_LOAD_SHELF_FAILED });
      const hasNone = () => getState().dictionaries.shelfItems.length === 0;
      tryToFill("shelf", hasNone, () => dispatch(onRefreshShelf({}, func)));
      return;
    }
    await RestV2.refresh();
    void dispatch(onLoadShelf({ ...params, _amount: _amount + 1 }, func));
  }
};

/** Asks once more after a load that has failed: with one request. */
export const onRefreshShelf: Action = (_params, func) => onLoadShelf({ _amount: mostRepeats() }, func);
