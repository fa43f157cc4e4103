import { SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS } from "@/modules/search/types";
import { RESET_ROOT_STORAGE } from "../app/types";
import { createReducer } from "../createReducer";
import type { DictionariesGeoSlice } from "../slices";
import { takeOld } from "./resetRootStorage";

interface Loaded {
  list: DictionariesGeoSlice["regions"];
  city: DictionariesGeoSlice["cities"];
}

export const dictionariesGeo = createReducer<DictionariesGeoSlice>(
  { regions: {}, cities: {} },
  {
    [SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS]: (state, { list, city }: Loaded) => ({
      ...state,
      regions: list,
      cities: city,
    }),
    [RESET_ROOT_STORAGE]: takeOld<DictionariesGeoSlice>("dictionariesGeo"),
  },
);
