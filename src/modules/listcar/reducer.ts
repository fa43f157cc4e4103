import { createReducer } from "@/store/createReducer";
import type { SearcherSlice } from "./types";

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
  {},
);
