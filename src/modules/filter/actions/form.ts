import { RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { geoRadiusList } from "@/library/constants/cars";
import { functionFast, functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { getFilter, partOfForm } from "../getFilter";
import { slChangedSearch } from "../selectors/form";
import {
  FILTER_CHECK_CARS,
  FILTER_CHECK_CARS_FAILD,
  FILTER_CHECK_CARS_SUCCESS,
  FILTER_OPEN_LIST_CAR,
  FILTER_SAVE,
  FILTER_SET_REGION_USER,
  type FilterFormValues,
  type SearchNotice,
} from "../types";

const COUNT_PAUSE_MS = 500;

/**
 * Counts the offers that the form finds once the user has paused. From the first change on the old number is no longer
 * right, so the app is busy from then on.
 */
export const onCheckCars: Action<FilterFormValues> = (values) => async (dispatch, getState) => {
  const filter = slChangedSearch(getState(), values);
  const isWanted = watch(getState, { isPublic: true, screen: "filter", latest: "filter.onCheckCars" });
  dispatch({ type: FILTER_CHECK_CARS });
  const count = async () => {
    if (!isWanted()) return;
    const { sort_by, sort_asc } = getState().options.sortType;
    try {
      const { total_s } = await RestV2.request("onCheckCars", { page: 1, perPage: 1, sort_by, sort_asc, filter });
      if (isWanted()) dispatch({ type: FILTER_CHECK_CARS_SUCCESS, payload: { total_s } });
    } catch {
      if (isWanted()) dispatch({ type: FILTER_CHECK_CARS_FAILD });
    }
  };
  functionLast("onCheckCars", count, COUNT_PAUSE_MS);
};

export const onSetFilterParams: Action<FilterFormValues> = (values) => async (dispatch, getState) => {
  dispatch({ type: FILTER_SAVE, payload: { filter: slChangedSearch(getState(), values) } });
};

/** The list comes once the form has begun to go. */
const LIST_PAUSE_MS = 300;

/** Makes the form the current search. A list right below follows it on its own; elsewhere it is brought to the front. */
export const onSave: Action<FilterFormValues> = (values, func) => async (dispatch, getState) => {
  if (Navigation.getScreenBehind() !== "listcar") {
    functionLast("filterOpenListCar", () => dispatch({ type: FILTER_OPEN_LIST_CAR }), LIST_PAUSE_MS);
  }
  await dispatch(onSetFilterParams(values, func));
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_CLICK_SAVE, { info: partOfForm(getState().searcher.filter) });
};

const FAST_MS = 2000;

interface FormToSave {
  filter?: FilterFormValues;
  onResolve?(notice: SearchNotice): void;
  label?: string;
}

export const onSubscription: Action<FormToSave> =
  ({ filter, onResolve, label }, func) =>
  (dispatch, getState) =>
    functionFast(
      "filter.onSubscription",
      () => {
        const search = filter && slChangedSearch(getState(), filter);
        void dispatch(func.favorites.onFavoritesSearcSub({ filter: search, onResolve, label }, func));
      },
      FAST_MS,
    );

/** Where the user searches is where he lives, until he says otherwise. */
export const onSetRegionUser: Action<Pick<FilterFormValues, "region" | "radius">> =
  ({ region, radius }) =>
  async (dispatch) => {
    const { city_id = [], region_id = [] } = getFilter({ region, radius }).filter;
    const regionFilter = { city_id, region_id } as { city_id: number[]; region_id: number[] };
    const payload = { regionFilter, radius: geoRadiusList.find(({ id }) => id === radius) };
    dispatch({ type: FILTER_SET_REGION_USER, payload });
  };
