import { FAVORITE_LISTCAR_INIT_DEEPLINK, FAVORITES_OPEN_CAR } from "@/modules/favorites/types";
import { FILTER_SAVE, FILTER_SET_PARAMS } from "@/modules/filter/types";
import { INFOCAR_OPEN_LIST_CAR } from "@/modules/infocar/types";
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
  LISTCAR_CLOSE,
  LISTCAR_FILTER_RESET,
  LISTCAR_INIT_DEEPLINK,
  LISTCAR_INIT_LOAD_CARS_SUCCESS,
  LISTCAR_OPEN_CAR,
  type SearcherSlice,
} from "./types";

/** A search that restricts nothing. */
const emptyFilter = (): SearcherSlice["filter"] => ({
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

const resetFilter = (state: SearcherSlice): SearcherSlice => ({
  ...state,
  filter: emptyFilter(),
  cars: {},
  cars_count: "",
});

const replaceFilter = (state: SearcherSlice, { filter }: Pick<SearcherSlice, "filter">): SearcherSlice => ({
  ...state,
  filter,
});

/** The list begins anew: its cars come with its first page. */
const openList = (state: SearcherSlice, { filter, filterSetId }: Pick<SearcherSlice, "filter" | "filterSetId">) => ({
  ...state,
  filter,
  filterSetId,
  cars: {},
  cars_count: "",
});

const openCar = (state: SearcherSlice, { idCar }: { idCar: string }): SearcherSlice => ({
  ...state,
  openCarId: idCar,
  openCar: {},
  infoSimilarCars: {},
});

export const searcher = createReducer<SearcherSlice>(
  {
    filter: {},
    filterSetId: "",
    filters_stack: [],
    cars: {},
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
    openCar: {},
    infoSimilarCars: {},
  },
  {
    [SEARCH_FILTER_RESET]: resetFilter,
    [LISTCAR_FILTER_RESET]: resetFilter,
    [SEARCH_OPEN_FILTER]: (state, { filter }) => ({ ...state, filter: { ...state.filter, ...filter } }),
    [FILTER_SET_PARAMS]: replaceFilter,
    [FILTER_SAVE]: replaceFilter,
    [SEARCH_OPEN_LIST_CAR]: openList,
    [LISTCAR_INIT_DEEPLINK]: openList,
    [FAVORITE_LISTCAR_INIT_DEEPLINK]: openList,
    [INFOCAR_OPEN_LIST_CAR]: openList,
    [LISTCAR_INIT_LOAD_CARS_SUCCESS]: (state, { cars, total, total_s }) => ({
      ...state,
      cars,
      cars_count: String(total_s || total),
    }),
    [LISTCAR_CLOSE]: (state) => ({ ...state, filterSetId: undefined }),
    [LISTCAR_OPEN_CAR]: openCar,
    [FAVORITES_OPEN_CAR]: openCar,
    [SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS]: (state, { list, isFiltersAppliedOnRegionList }) => ({
      ...state,
      regions: list,
      isFiltersAppliedOnRegionList,
    }),
    [SEARCH_OPEN_SUGGEST]: (state) => ({ ...state, lastSearchText: "" }),
    [SEARCH_INIT_DEEPLINK]: (state, { text }) => ({ ...state, lastSearchText: text }),
    [SUGGEST_SEARCH_SUCCESS]: (state, { hints, lastSearchText, total }) => ({
      ...state,
      suggestHints: hints,
      lastSearchText,
      totalHints: total,
    }),
    [SUGGEST_OPEN_HINTS]: (state, { filter, cars_count = 0 }) => ({
      ...state,
      filter,
      cars_count: String(cars_count),
      cars: {},
    }),
  },
);
