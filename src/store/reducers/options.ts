import { APP_SET_PERMISSION, RESET_ROOT_STORAGE } from "../app/types";
import { createReducer, takeOld } from "../createReducer";
import type { OptionsSlice, RegionChoice } from "../slices";

const initial: OptionsSlice = {
  recentHints: {},
  idSortType: "0",
  sortType: { sort_by: "", sort_asc: false },
  optionsReport: { isShow: true, lastDate: 0, rating: 0 },
  optionsForceUpdate: { lastDate: 0 },
  isAuth: false,
  permission: { isShowedSystemAlertAboutNotify: false },
  regionFilter: { region_id: [], city_id: [] },
  hasSelectRegion: false,
};

const setRegion = (state: OptionsSlice, { regionFilter, radius }: RegionChoice): OptionsSlice => ({
  ...state,
  regionFilter,
  radius: radius || null,
});

export const options = createReducer<OptionsSlice>(initial, {
  [RESET_ROOT_STORAGE]: takeOld("options"),
  "Filter/FILTER_SET_REGION_USER": (state, region) => ({ ...setRegion(state, region), hasSelectRegion: true }),
  "Search/SEARCH_SET_FILTER_REGION": setRegion,
  "Search/SEARCH_RESET_FILTER_REGION": (state) => ({
    ...state,
    regionFilter: initial.regionFilter,
    hasSelectRegion: false,
  }),
  [APP_SET_PERMISSION]: (state, flags) => ({ ...state, permission: { ...state.permission, ...flags } }),
  "Kavoid/KAVOID_SET_IS_SHOW_PERMISION_NOTIFY": (state) => ({
    ...state,
    permission: { ...state.permission, isShowedSystemAlertAboutNotify: true },
  }),
  "Forceupdate/FORCEUPDATE_CLOSE": (state, { time }) => ({ ...state, optionsForceUpdate: { lastDate: time } }),
  "Delivery/DELIVERY_SELECT": (state, { targetCityTariffs }) => ({ ...state, targetCityTariffs }),
  "Rating/RATING_SAVE_RATING": (state, { optionsReport }) => ({
    ...state,
    optionsReport: { ...state.optionsReport, ...optionsReport },
  }),
  "Kavoid/KAVOID_STEP_TWO_SUCCESS": (state) => ({ ...state, isAuth: true }),
  "Listcar/LISTCAR_SET_SORT_TYPE": (state, { sortType, idSortType }) => ({ ...state, sortType, idSortType }),
  "Suggest/SUGGEST_ADD_RECENT_HINT": (state, { hint }) =>
    hint.title
      ? { ...state, recentHints: { ...state.recentHints, [hint.title]: { ...hint, timeAdding: Date.now() } } }
      : state,
  "Suggest/SUGGEST_DELETE_RECENT_HINT": (state, { id }) => {
    const { [id]: _deleted, ...recentHints } = state.recentHints;
    return { ...state, recentHints };
  },
  "Search/SEARCH_CITY_GEOLOCATION_LOAD_SUCCESS": (state, { automaticUserLocation }) => ({
    ...state,
    automaticUserLocation,
  }),
  "Search/SEARCH_SET_CURRENT_USER_CITY": (state, { currentUserLocation }) => ({ ...state, currentUserLocation }),
});
