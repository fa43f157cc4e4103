import { DELIVERY_SELECT } from "@/modules/delivery/types";
import { FILTER_SET_REGION_USER } from "@/modules/filter/types";
import { FORCEUPDATE_CLOSE } from "@/modules/forceupdate/types";
import { KAVOID_SET_IS_SHOW_PERMISION_NOTIFY, KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { LISTCAR_SET_SORT_TYPE } from "@/modules/listcar/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { RATING_SAVE_RATING } from "@/modules/rating/types";
import {
  SEARCH_CITY_GEOLOCATION_LOAD_SUCCESS,
  SEARCH_RESET_FILTER_REGION,
  SEARCH_SET_CURRENT_USER_CITY,
  SEARCH_SET_FILTER_REGION,
} from "@/modules/search/types";
import { SUGGEST_ADD_RECENT_HINT, SUGGEST_DELETE_RECENT_HINT } from "@/modules/suggest/types";
import { APP_SET_PERMISSION, RESET_ROOT_STORAGE } from "../app/types";
import { createReducer } from "../createReducer";
import type { OptionsSlice, RecentHint } from "../slices";
import { takeOld } from "./resetRootStorage";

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

type Payload<Member extends keyof OptionsSlice> = Pick<OptionsSlice, Member>;

const setRegion = (
  state: OptionsSlice,
  { regionFilter, radius }: Payload<"regionFilter" | "radius">,
): OptionsSlice => ({
  ...state,
  regionFilter,
  radius: radius || null,
});

export const options = createReducer<OptionsSlice>(initial, {
  [RESET_ROOT_STORAGE]: takeOld<OptionsSlice>("options"),
  [FILTER_SET_REGION_USER]: (state, region: Payload<"regionFilter" | "radius">) => ({
    ...setRegion(state, region),
    hasSelectRegion: true,
  }),
  [SEARCH_SET_FILTER_REGION]: setRegion,
  [SEARCH_RESET_FILTER_REGION]: (state) => ({
    ...state,
    regionFilter: initial.regionFilter,
    hasSelectRegion: false,
  }),
  [APP_SET_PERMISSION]: (state, flags: Record<string, boolean>) => ({
    ...state,
    permission: { ...state.permission, ...flags },
  }),
  [KAVOID_SET_IS_SHOW_PERMISION_NOTIFY]: (state) => ({
    ...state,
    permission: { ...state.permission, isShowedSystemAlertAboutNotify: true },
  }),
  [FORCEUPDATE_CLOSE]: (state, { time }: { time: number }) => ({ ...state, optionsForceUpdate: { lastDate: time } }),
  [DELIVERY_SELECT]: (state, { targetCityTariffs }: Payload<"targetCityTariffs">) => ({ ...state, targetCityTariffs }),
  [RATING_SAVE_RATING]: (state, { optionsReport }: Partial<OptionsSlice>) => ({
    ...state,
    optionsReport: { ...state.optionsReport, ...optionsReport },
  }),
  [KAVOID_STEP_TWO_SUCCESS]: (state) => ({ ...state, isAuth: true }),
  [LISTCAR_SET_SORT_TYPE]: (state, { sortType, idSortType }: Payload<"sortType" | "idSortType">) => ({
    ...state,
    sortType,
    idSortType,
  }),
  [SUGGEST_ADD_RECENT_HINT]: (state, { hint }: { hint?: RecentHint }) =>
    hint?.title
      ? { ...state, recentHints: { ...state.recentHints, [hint.title]: { ...hint, timeAdding: Date.now() } } }
      : state,
  [SUGGEST_DELETE_RECENT_HINT]: (state, { id }: { id: string }) => {
    const { [id]: _deleted, ...recentHints } = state.recentHints;
    return { ...state, recentHints };
  },
  [PROFILE_LOGOUT]: (state) => ({ ...state, isAuth: false, permission: initial.permission }),
  [SEARCH_CITY_GEOLOCATION_LOAD_SUCCESS]: (state, { automaticUserLocation }: Payload<"automaticUserLocation">) => ({
    ...state,
    automaticUserLocation,
  }),
  [SEARCH_SET_CURRENT_USER_CITY]: (state, { currentUserLocation }: Payload<"currentUserLocation">) => ({
    ...state,
    currentUserLocation,
  }),
});
