import { ClientTokenType, type RequestAnswer, RestV2 } from "@/api";
import { log } from "@/library/log";
import { tryAgain, tryToFill } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import type { ShelfItem } from "@/store/slices";
import type { Action, Operation } from "@/store/types";
import { SEARCH_LOAD_SHELF, SEARCH_LOAD_SHELF_FAILED, SEARCH_LOAD_SHELF_SUCCESS } from "../types";

const picture = (given?: { url?: string } | null) => (given?.url ? given : undefined);

const toShelfItem = ({ id, alias, title, sort, services }: RequestAnswer<"getShowcases">[number]): ShelfItem => ({
  id,
  alias: alias || String(id),
  title,
  sort,
  services: services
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

const loadWith =
  (countAttempt: number): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const load = () => RestV2.request("getShowcases", { tokens: [ClientTokenType.JWT] });
    dispatch({ type: SEARCH_LOAD_SHELF });
    try {
      const showcases = await tryAgain(load, { countAttempt, timeAwait: 0, prepare: () => RestV2.refresh() });
      dispatch({ type: SEARCH_LOAD_SHELF_SUCCESS, payload: { shelfItems: showcases.map(toShelfItem) } });
    } catch (error) {
      log("@func", "search.onLoadShelf err", error);
      dispatch({ type: SEARCH_LOAD_SHELF_FAILED });
      const hasNone = () => getState().dictionaries.shelfItems.length === 0;
      tryToFill("shelf", hasNone, () => dispatch(loadWith(0)));
    }
  };

/** Loads the services; a failed load is repeated at once, with a fresh token. */
export const onLoadShelf: Action = () => loadWith(Config.config.constants.rest.default.countAttempt);

/** Asks once more after a load that has failed: with one request. */
export const onRefreshShelf: Action = () => loadWith(0);
