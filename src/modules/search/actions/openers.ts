import type { Car, ServerFilter } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { isNotNullable } from "@/library/Utils/guards";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import {
  SEARCH_FILTER_RESET,
  SEARCH_OPEN_FILTER,
  SEARCH_OPEN_LIST_CAR,
  SEARCH_OPEN_STORY,
  SEARCH_OPEN_SUGGEST,
} from "../types";

export const onOpenFilter: Action = () => async (dispatch, getState) => {
  dispatch({ type: SEARCH_FILTER_RESET });
  const { regionFilter, radius } = getState().options;
  const filter = { city_id: regionFilter.city_id, region_id: regionFilter.region_id, geo_distance: radius?.value };
  dispatch({ type: SEARCH_OPEN_FILTER, payload: { filter } });
};

export const onOpenSuggest: Action<{ onCloseSuggest?(): void; options?: object }> = (params) => async (dispatch) => {
  dispatch({ type: SEARCH_OPEN_SUGGEST, payload: { ...params } });
};

interface OpenCompilation {
  filter?: ServerFilter;
  eventName?: string;
  promoModal?: string;
}

const brandOf = (entry: unknown) =>
  typeof entry === "object" && entry !== null && "brand_id" in entry ? Number(entry.brand_id) : 0;

/** Lists that are empty stay: they tell the list that nothing of the kind was chosen. */
function toListFilter({ catalog, ...rest }: ServerFilter): ServerFilter {
  const kept = Object.entries(rest).filter(([, value]) => value !== null && value !== "" && value !== 0);
  // A copy: the filter may be the one that the store keeps.
  const brands = Object.values(catalog ?? {}).sort((first, second) => brandOf(first) - brandOf(second));
  return { ...Object.fromEntries(kept), ...(brands.length > 0 && { catalog: brands }) };
}

export const onOpenCarList: Action<OpenCompilation> =
  ({ filter = {}, eventName, promoModal }) =>
  async (dispatch) => {
    const payload = { filter: toListFilter(filter), filterSetId: eventName, currentOpenModalInListCars: promoModal };
    dispatch({ type: SEARCH_OPEN_LIST_CAR, payload });
  };

export const onOpenCompilation: Action<OpenCompilation> =
  ({ filter, eventName, promoModal }, func) =>
  async (dispatch) => {
    await dispatch(onOpenCarList({ filter, eventName, promoModal }, func));
  };

export const onOpenCar: Action<{ id: string; targetCar?: Car }> =
  ({ id, targetCar }) =>
  async (dispatch) => {
    dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar: id, targetCar } });
    Navigation.setScheme("chat.infocar", "listcar");
  };

interface StoryName {
  id: number | string;
  alias?: string;
}

const storyType = ({ id, alias }: Partial<StoryName>) => ({ type: String(alias || id) });

export const onOpenStories: Action<{ storyId?: number | string; alias?: string }> =
  ({ storyId, alias }) =>
  async (dispatch) => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.STORY_VIEW, storyType({ id: storyId, alias }));
    dispatch({ type: SEARCH_OPEN_STORY, payload: { storyId } });
  };

/** A story's cover came into view in the row. */
export const onShowStory: Action<{ item: StoryName }> =
  ({ item }) =>
  async () => {
    if (isNotNullable(item)) Analytics.customEvent(ANALYTICS_EVENT_TYPE.STORY_SHOWED_TO_USER, storyType(item));
  };

export const onOpenNews: Action = (params, func) => async (dispatch) => {
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.MAIN_MARKETING_FEED_CLICKED);
  await dispatch(func.news.onOpenNews(params, func));
};
