import type { Id, ServerFilter } from "@/api";
import { isEmpty, isEqualObject } from "@/library/Utils/objects";
import { AD_LIST_OPEN_INFO_CAR, AD_LIST_PUBLISH_SUCCESS, AD_LIST_UNPUBLISH_SUCCESS } from "@/modules/adList/types";
import {
  ADSUBMISSION_INIT,
  ADSUBMISSION_LOAD_BRANDS_CATALOG_SUCCESS,
  ADSUBMISSION_UPDATE_OPEN_CAR,
} from "@/modules/adsubmission/types";
import { CHAT_OPEN_INFO_CAR } from "@/modules/chat/types";
import {
  FAVORITE_LISTCAR_INIT_DEEPLINK,
  FAVORITES_OPEN_CAR,
  FAVORITES_OPEN_CAR_CREDIT,
} from "@/modules/favorites/types";
import {
  FILTER_CHECK_CARS_FAILD,
  FILTER_CHECK_CARS_SUCCESS,
  FILTER_LOAD_DICTIONARIE_BRANDS_FAILD,
  FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS,
  FILTER_SAVE,
  FILTER_SET_PARAMS,
  type FoundCatalogue,
} from "@/modules/filter/types";
import {
  INFO_CAR_LOAD_SIMILAR_CARS_SUCCESS,
  INFO_CAR_OPEN_SIMILAR_CAR,
  INFOCAR_LOAD_DELEVERY_SUCCESS,
  INFOCAR_LOAD_INFO,
  INFOCAR_LOAD_INFO_FAILD,
  INFOCAR_LOAD_INFO_SUCCESS,
  INFOCAR_OPEN_AD,
  INFOCAR_OPEN_FROM_DEEPLINK,
  INFOCAR_OPEN_LIST_CAR,
} from "@/modules/infocar/types";
import { OFFERS_SHOW } from "@/modules/offers/types";
import { REPORT_OPEN_INFOCAR } from "@/modules/report/types";
import {
  SEARCH_FILTER_RESET,
  SEARCH_INIT_DEEPLINK,
  SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS,
  SEARCH_OPEN_FILTER,
  SEARCH_OPEN_LIST_CAR,
  SEARCH_OPEN_SUGGEST,
} from "@/modules/search/types";
import { SUGGEST_OPEN_HINTS, SUGGEST_SEARCH_SUCCESS } from "@/modules/suggest/types";
import { createReducer } from "@/store/createReducer";
import {
  type CarsPage,
  LISTCAR_CLOSE,
  LISTCAR_FILTER_RESET,
  LISTCAR_INIT_DEEPLINK,
  LISTCAR_INIT_LOAD_CARS_FAILD,
  LISTCAR_INIT_LOAD_CARS_SUCCESS,
  LISTCAR_LOAD_CARS,
  LISTCAR_LOAD_CARS_FAILD,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET,
  LISTCAR_LOAD_CARS_RECOMMENDATIONS_SUCCESS,
  LISTCAR_LOAD_CARS_SUCCESS,
  LISTCAR_MERGE_FILTER,
  LISTCAR_OPEN_CAR,
  LISTCAR_OPEN_CAR_CREDIT,
  LISTCAR_POP_FILTER,
  LISTCAR_PUT_FILTER,
  LISTCAR_SET_SORT_TYPE,
  type ListRequest,
  type SearcherSlice,
} from "./types";

/** A search that restricts nothing. */
const emptyFilter = (): ServerFilter => ({
  is_new: undefined,
  city_id: [],
  price_from: 0,
  price_to: 0,
  year_from: 0,
  year_to: 0,
  engine_type_code: [],
  transmission_code: [],
  transmission_drive_code: [],
  wheel_code: "",
  body_type_code: [],
  mileage_from: 0,
  mileage_to: 0,
  no_mileage_in_russia: false,
  color_code: [],
  option_ids: [],
  max_monthly_payment: undefined,
});

/** A list without its cars: they come with its first page. */
const NO_CARS = { cars: {}, cars_count: "", firstPage: undefined, hasNextPageFailed: false };

const countOf = ({ total_s, total }: CarsPage) => String(total_s || total);

const resetFilter = (state: SearcherSlice): SearcherSlice => ({ ...state, filter: emptyFilter(), ...NO_CARS });

/** The cars of the search before stay until the first page of the new one has come, or can't be had. */
const awaitCars = (state: SearcherSlice): SearcherSlice => ({ ...state, firstPage: undefined });

/** A compilation that is narrowed down stays one; any other change makes it a search of the user's own. */
const replaceFilter = (state: SearcherSlice, { filter }: { filter: ServerFilter }): SearcherSlice => {
  const isSameOrNarrower = Object.entries(state.filter).every(
    ([key, value]) => isEmpty(value) || isEqualObject(value, filter[key]),
  );
  return awaitCars({ ...state, filter, filterSetId: isSameOrNarrower ? state.filterSetId : undefined });
};

/** The copy tells a list that is open already to load anew, also for the search that it shows. */
const openList = (state: SearcherSlice, { filter, filterSetId }: ListRequest): SearcherSlice => ({
  ...state,
  filter: { ...filter },
  filterSetId,
  // A list may have been left with a compilation over it.
  filters_stack: [],
  ...NO_CARS,
});

interface Opening {
  uuid?: string;
  targetCar?: SearcherSlice["knownCar"];
}

/** Lists needn't say that a car is on the market. Nothing is known of one that a chat has yet to load. */
const readKnown = (car: Opening["targetCar"]) =>
  car?.uuid ? { ...car, is_published: car.is_published ?? true } : undefined;

const openCarBehind = (state: SearcherSlice, { uuid = "", targetCar }: Opening): SearcherSlice => ({
  ...state,
  openCarId: uuid,
  knownCar: readKnown(targetCar),
  opening: state.opening + 1,
  hasCarFailed: false,
  // Those of another car would stay if the new ones can't be had.
  infoSimilarCars: uuid === state.openCarId ? state.infoSimilarCars : {},
});

const openCar = (state: SearcherSlice, { idCar, targetCar }: Opening & { idCar: string }): SearcherSlice => ({
  ...openCarBehind(state, { uuid: idCar, targetCar }),
  openCar: {},
  infoSimilarCars: {},
});

/** What is still on its way for the car before must not take its place. */
const replaceOpenCar = (state: SearcherSlice, { car = {} }: { car?: SearcherSlice["openCar"] }): SearcherSlice => ({
  ...state,
  opening: state.opening + 1,
  openCar: car,
  knownCar: undefined,
});

const forgetOpenCar = (state: SearcherSlice): SearcherSlice => replaceOpenCar(state, {});

const publish =
  (is_published: boolean) =>
  (state: SearcherSlice, { id }: { id: Id }): SearcherSlice =>
    state.openCar.id === Number(id) ? { ...state, openCar: { ...state.openCar, is_published } } : state;

const offerBrands = (state: SearcherSlice, found: FoundCatalogue): SearcherSlice => ({
  ...state,
  brands: found.brandsSearch,
  filterBrands: found.brandsSearch,
  models: found.modelsSearch,
  generations: found.generationsSearch,
});

export const searcher = createReducer<SearcherSlice>(
  {
    filter: {},
    filterSetId: "",
    filters_stack: [],
    cars: {},
    carsFilter: {},
    cars_count: "",
    recommendations: {},
    carsRecommendationsCount: null,
    cars_count_in_filter: "",
    brands: {},
    filterBrands: {},
    models: {},
    generations: {},
    suggestHints: {},
    lastSearchText: "",
    openCarId: "",
    opening: 0,
    openCar: {},
    infoSimilarCars: {},
  },
  {
    // On the home screen nothing is left of a list that was open before.
    [SEARCH_FILTER_RESET]: (state) => ({ ...resetFilter(state), filterSetId: undefined, filters_stack: [] }),
    [LISTCAR_FILTER_RESET]: resetFilter,
    [SEARCH_OPEN_FILTER]: (state, { filter }) => ({ ...state, filter: { ...state.filter, ...filter } }),
    [FILTER_SET_PARAMS]: replaceFilter,
    [FILTER_SAVE]: replaceFilter,
    [FILTER_CHECK_CARS_SUCCESS]: (state, { total_s }) => ({ ...state, cars_count_in_filter: String(total_s) }),
    // The old number was that of another form.
    [FILTER_CHECK_CARS_FAILD]: (state) => ({ ...state, cars_count_in_filter: "" }),
    [FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS]: offerBrands,
    [FILTER_LOAD_DICTIONARIE_BRANDS_FAILD]: offerBrands,
    [ADSUBMISSION_LOAD_BRANDS_CATALOG_SUCCESS]: (state, { list }) => ({ ...state, brands: list }),

    [SEARCH_OPEN_LIST_CAR]: openList,
    [LISTCAR_INIT_DEEPLINK]: openList,
    [FAVORITE_LISTCAR_INIT_DEEPLINK]: openList,
    [INFOCAR_OPEN_LIST_CAR]: openList,
    [SUGGEST_OPEN_HINTS]: (state, { filter, cars_count = 0 }) => ({
      ...openList(state, { filter }),
      cars_count: String(cars_count),
    }),
    [LISTCAR_CLOSE]: (state) => ({ ...state, filterSetId: undefined }),
    [LISTCAR_MERGE_FILTER]: (state, { filter = {}, total_count }) => ({
      ...state,
      filter: { ...filter },
      ...NO_CARS,
      cars_count: String(total_count || ""),
    }),
    [LISTCAR_PUT_FILTER]: (state, { filter = {}, cars_count = "" }) => ({
      ...state,
      filterSetId: undefined,
      filters_stack: [...state.filters_stack, { filter, cars_count, filterSetId: state.filterSetId }],
    }),
    [LISTCAR_POP_FILTER]: (state) => {
      const covered = state.filters_stack.at(-1);
      const filters_stack = state.filters_stack.slice(0, -1);
      return covered ? { ...state, ...NO_CARS, ...covered, filters_stack } : state;
    },

    [LISTCAR_SET_SORT_TYPE]: awaitCars,
    // What the same search had found before stays.
    [LISTCAR_INIT_LOAD_CARS_FAILD]: (state) =>
      state.firstPage === "loaded" ? state : { ...state, ...NO_CARS, firstPage: "failed" },
    [LISTCAR_INIT_LOAD_CARS_SUCCESS]: (state, { cars = {}, ...page }) => ({
      ...state,
      cars,
      carsFilter: state.filter,
      cars_count: countOf(page),
      firstPage: "loaded",
      hasNextPageFailed: false,
    }),
    [LISTCAR_LOAD_CARS]: (state) => ({ ...state, hasNextPageFailed: false }),
    [LISTCAR_LOAD_CARS_FAILD]: (state, { isOutdated }) => (isOutdated ? state : { ...state, hasNextPageFailed: true }),
    [LISTCAR_LOAD_CARS_SUCCESS]: (state, { cars, ...page }) => ({
      ...state,
      cars: { ...state.cars, ...cars },
      cars_count: countOf(page),
    }),
    [LISTCAR_LOAD_CARS_RECOMMENDATIONS_SUCCESS]: (state, { recommendations, total_s, total }) => ({
      ...state,
      recommendations: { ...state.recommendations, ...recommendations },
      carsRecommendationsCount: total_s || total,
    }),
    [LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET]: (state) => ({
      ...state,
      recommendations: {},
      carsRecommendationsCount: null,
    }),

    [LISTCAR_OPEN_CAR]: openCar,
    [FAVORITES_OPEN_CAR]: openCar,
    [LISTCAR_OPEN_CAR_CREDIT]: replaceOpenCar,
    [FAVORITES_OPEN_CAR_CREDIT]: replaceOpenCar,
    [INFOCAR_OPEN_AD]: (state, { id }) => openCar(state, { idCar: id }),
    [INFO_CAR_OPEN_SIMILAR_CAR]: (state, { id, targetCar }) => ({
      ...openCarBehind(state, { uuid: id, targetCar }),
      infoSimilarCars: {},
    }),
    [INFO_CAR_LOAD_SIMILAR_CARS_SUCCESS]: (state, { similarCars }) => ({ ...state, infoSimilarCars: similarCars }),
    // An ad that was never published has no uuid to tell it from the car before.
    [AD_LIST_OPEN_INFO_CAR]: (state, { uuid = "" }) => openCar(state, { idCar: uuid }),
    [REPORT_OPEN_INFOCAR]: openCarBehind,
    [INFOCAR_OPEN_FROM_DEEPLINK]: openCarBehind,
    [CHAT_OPEN_INFO_CAR]: (state, { uuid, car }) => openCarBehind(state, { uuid, targetCar: car }),
    [INFOCAR_LOAD_INFO]: (state) => ({ ...state, hasCarFailed: false }),
    [INFOCAR_LOAD_INFO_FAILD]: (state, { isMissing }) => ({
      ...state,
      knownCar: undefined,
      hasCarFailed: true,
      isCarMissing: isMissing,
    }),
    [INFOCAR_LOAD_INFO_SUCCESS]: (state, { car, id }) => ({
      ...state,
      // A link to an own ad names another id.
      openCarId: state.openCarId || id,
      openCar: { ...state.cars[id], ...car },
      knownCar: undefined,
    }),
    [INFOCAR_LOAD_DELEVERY_SUCCESS]: (state, { delivery, id }) => ({
      ...state,
      openCar: { ...state.cars[id], ...state.openCar, delivery },
    }),
    [ADSUBMISSION_UPDATE_OPEN_CAR]: (state, action) => ({ ...state, openCar: action.openCar }),
    [AD_LIST_PUBLISH_SUCCESS]: publish(true),
    [AD_LIST_UNPUBLISH_SUCCESS]: publish(false),
    [OFFERS_SHOW]: forgetOpenCar,
    [ADSUBMISSION_INIT]: forgetOpenCar,

    [SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS]: (state, { list, isFiltersAppliedOnRegionList }) => ({
      ...state,
      regions: list,
      isFiltersAppliedOnRegionList,
    }),
    // The field is empty then, and what was found for a text is no example.
    [SEARCH_OPEN_SUGGEST]: (state) =>
      state.lastSearchText ? { ...state, lastSearchText: "", suggestHints: {} } : state,
    [SEARCH_INIT_DEEPLINK]: (state, { text }) => ({ ...state, lastSearchText: text }),
    [SUGGEST_SEARCH_SUCCESS]: (state, { hints, lastSearchText, total }) => ({
      ...state,
      suggestHints: hints,
      lastSearchText,
      totalHints: total,
    }),
  },
);
