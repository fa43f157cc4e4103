import { ClientTokenType, type RequestAnswer, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { tryAgain, tryToFill } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import type { ShelfItem } from "@/store/slices";
import type { Action, Operation } from "@/store/types";
import { SEARCH_LOAD_SHELF } from "../types";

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
    const request = () => RestV2.request("getShowcases", { tokens: [ClientTokenType.JWT] });
    const load = async () => {
      const showcases = await tryAgain(request, { countAttempt, timeAwait: 0, prepare: () => RestV2.refresh() });
      return { shelfItems: showcases.map(toShelfItem) };
    };
    if (await dispatch(ask(SEARCH_LOAD_SHELF, load, "_FAILED"))) return;
    const hasNone = () => getState().dictionaries.shelfItems.length === 0;
    tryToFill("shelf", hasNone, () => dispatch(loadWith(0)));
  };

/** Loads the services; a failed load is repeated at once, with a fresh token. */
export const onLoadShelf: Action = () => loadWith(Config.config.constants.rest.default.countAttempt);

/** Asks once more after a load that has failed: with one request. */
export const onRefreshShelf: Action = () => loadWith(0);
