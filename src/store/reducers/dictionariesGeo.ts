import { RESET_ROOT_STORAGE } from "../app/types";
import { createReducer } from "../createReducer";
import type { DictionariesGeoSlice } from "../slices";
import { takeOld } from "./resetRootStorage";

export const dictionariesGeo = createReducer<DictionariesGeoSlice>(
  { regions: {}, cities: {} },
  {
    "Search/SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS": (state, { list, city }) => ({
      ...state,
      regions: list,
      cities: city,
    }),
    [RESET_ROOT_STORAGE]: takeOld("dictionariesGeo"),
  },
);
