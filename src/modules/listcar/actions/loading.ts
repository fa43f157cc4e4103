import { RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { isEmpty, objectLen } from "@/library/Utils/objects";
import { flag, number, record } from "@/library/Utils/shapes";
import { functionFast, functionLast, tryAgain, tryToFill, until } from "@/library/Utils/timing";
import { withTimeout } from "@/platform/withTimeout";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Navigation } from "@/services/Navigation";
import { slConstant } from "@/store/selectors/constants";
import { watch } from "@/store/session";
import type { CarMap } from "@/store/slices";
import type { Action, GetState } from "@/store/types";
import {
  LISTCAR_INIT_LOAD_CARS,
  LISTCAR_INIT_LOAD_CARS_FAILD,
  LISTCAR_INIT_LOAD_CARS_SUCCESS,
  LISTCAR_LOAD_CARS,
  LISTCAR_LOAD_CARS_FAILD,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS_FAILED,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS_SUCCESS,
  LISTCAR_LOAD_CARS_SUCCESS,
} from "../types";

// biome-ignore-start lint/plugin: the first page of each search sets them anew
/** The latest pages that have come: there is one listing at a time. */
let carsPage = 1;
let recommendationsPage = 0;
/** The server had no more cars, whatever it says about their number. */
let isEnd = false;
// biome-ignore-end lint/plugin: the first page of each search sets them anew

const LEAST_PAGE = 10;
const pageSize = () => Config.config.constants.constantListing.amountCardCar || LEAST_PAGE;

const readSearch = (getState: GetState) => ({
  filter: getState().searcher.filter,
  sortType: getState().options.sortType,
});

async function loadPage(page: number, { filter, sortType }: ReturnType<typeof readSearch>) {
  // biome-ignore lint/plugin: the list itself, of which only the latest load counts
  const answer = await RestV2.request("getCars", { page, perPage: pageSize(), filter, ...sortType });
  const now = Date.now();
  const cars: CarMap = Object.fromEntries(
    answer.results.map((car, place) => [car.uuid, { ...car, idTime: now + place }]),
  );
  return { total: answer.total, total_s: answer.total_s, cars };
}

export const resetCarsRecommendations: Action = () => async (dispatch) => {
  recommendationsPage = 0;
  dispatch({ type: LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET });
};

const mayRecommend = (getState: GetState) =>
  Config.checkFlag("isListingRecommendationsEnabled") && !getState().searcher.filterSetId;

const HOLD_MS = 1500;

/**
 * Loads the first page of what the search finds, and tries again a few times when that fails. Of several loads only the
 * latest counts: the others end without a word.
 */
export const onLoadCarsInit: Action = (_params, func) => async (dispatch, getState) => {
  const load = async () => {
    const isWanted = watch(getState, { isPublic: true, search: true, latest: "listcar.onLoadCarsInit" });
    const search = readSearch(getState);
    await dispatch(resetCarsRecommendations({}, func));
    dispatch({ type: LISTCAR_INIT_LOAD_CARS });
    try {
      const payload = await tryAgain(() => loadPage(1, search), Config.config.constants.rest.default, isWanted);
      if (!isWanted()) return;
      carsPage = 1;
      isEnd = false;
      if (mayRecommend(getState) && payload.total <= pageSize()) {
        const recommendations = dispatch(onLoadCarsRecommendations({}, func));
        // What takes the place of an empty list comes together with the word that it is empty.
        if (payload.total === 0) await recommendations;
      }
      if (isWanted()) dispatch({ type: LISTCAR_INIT_LOAD_CARS_SUCCESS, payload });
    } catch {
      if (isWanted()) dispatch({ type: LISTCAR_INIT_LOAD_CARS_FAILD });
    }
  };
  functionLast("onLoadCarsInit", load, HOLD_MS, { leading: true });
};

const reportPage = (from_label: string, loaded: number, nextPage: number) =>
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.LISTING_SCROLLING, {
    from_label,
    nextCarsListLen: loaded + pageSize(),
    nextPage,
  });

const FAST_MS = 2000;

/** Loads the next page, or more of what else may suit the user once all cars have come. */
export const onLoadCars: Action = (_params, func) => (dispatch, getState) =>
  functionFast(
    "onLoadCars",
    async () => {
      const { searcher, loaded: busy } = getState();
      const { cars, cars_count, firstPage } = searcher;
      // Nothing follows a first page that hasn't come.
      if (firstPage !== "loaded" || busy[LISTCAR_INIT_LOAD_CARS]) return;
      const loaded = objectLen(cars);
      if (isEnd || loaded >= Number(cars_count)) {
        if (mayRecommend(getState)) void dispatch(onLoadCarsRecommendations({}, func));
        return;
      }
      reportPage("from_listing", loaded, carsPage + 1);
      dispatch({ type: LISTCAR_LOAD_CARS });
      const isWanted = watch(getState, { isPublic: true, search: true });
      try {
        const payload = await loadPage(carsPage + 1, readSearch(getState));
        if (!isWanted()) throw new Error("The user looks for something else");
        carsPage += 1;
        isEnd = objectLen(payload.cars) === 0;
        dispatch({ type: LISTCAR_LOAD_CARS_SUCCESS, payload });
      } catch {
        dispatch({ type: LISTCAR_LOAD_CARS_FAILD, payload: { isOutdated: !isWanted() } });
      }
    },
    FAST_MS,
  );

const slSettings = slConstant(
  DictionaryAlias.RecommendationsSettings,
  record({}, { runQueryOnEmptyCities: flag, defaultStartSearchRadius: number, maxSearchRadius: number }),
);

/** An empty list waits for them, but not for long. */
const SETTINGS_MS = 3000;
const CITY_MS = 30_000;

/** Loads cars from a ring around the places that the user searches in. */
export const onLoadCarsRecommendations: Action = (_params, func) => async (dispatch, getState) => {
  const { filter, sortType } = readSearch(getState);
  const isWanted = watch(getState, { isPublic: true, search: true });
  const isMissing = () =>
    isWanted() && getState().searcher.carsRecommendationsCount === null && Navigation.getTargetScreen() === "listcar";
  const again = () => dispatch(onLoadCarsRecommendations({}, func));
  // A short list can't be scrolled, so nothing else would ask for them again.
  const tryLater = () => tryToFill("recommendations", isMissing, again);
  const isUnset = () => isEmpty(getState().dictionaries.constantsSupport);
  // A link or a reload opens the list before the app has asked for its settings.
  if (isUnset()) {
    await withTimeout(dispatch(func.filter.onLoadDictionaryList({}, func)), SETTINGS_MS).catch(() => false);
    if (!isWanted()) return;
  }
  const { runQueryOnEmptyCities, defaultStartSearchRadius, maxSearchRadius } = slSettings(getState()) ?? {};
  if (maxSearchRadius === undefined) {
    if (isUnset()) tryLater();
    return;
  }
  const { regionFilter, radius, hasSelectRegion } = getState().options;
  const hasCity = () => getState().options.regionFilter.city_id.length > 0;
  if (!hasCity() && !runQueryOnEmptyCities) {
    // At a first start the user's city is still looked up. That waits for the first screen, which mustn't wait for it.
    if (!hasSelectRegion) void until(hasCity, CITY_MS).then(() => (hasCity() && isMissing() ? again() : undefined));
    return;
  }
  const { recommendations: known, carsRecommendationsCount: total } = getState().searcher;
  const loaded = objectLen(known);
  if (total !== null && loaded >= Number(total)) return;

  reportPage("from_listing_recommendations", loaded, recommendationsPage + 1);
  dispatch({ type: LISTCAR_LOAD_CARS_RECOMMENDATIONS });
  const ring = {
    ...filter,
    region_id: regionFilter.region_id,
    city_id: regionFilter.city_id,
    geo_distance_from: radius?.value.value ? radius.value : { value: defaultStartSearchRadius, unit: "km" },
    geo_distance: { value: maxSearchRadius, unit: "km" },
  };
  try {
    const { cars: recommendations, ...count } = await loadPage(recommendationsPage + 1, { filter: ring, sortType });
    if (!isWanted()) throw new Error("The user looks for something else");
    recommendationsPage += 1;
    dispatch({ type: LISTCAR_LOAD_CARS_RECOMMENDATIONS_SUCCESS, payload: { ...count, recommendations } });
  } catch {
    dispatch({ type: LISTCAR_LOAD_CARS_RECOMMENDATIONS_FAILED });
    tryLater();
  }
};
