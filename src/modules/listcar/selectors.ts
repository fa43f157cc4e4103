import { slCarsCount, slCarsCountAbout, slSortType } from "@/store/selectors";
import { slListSearch } from "@/store/selectors/cars/lists";
import { slNewPropertyFilter } from "@/store/selectors/filter";
import type { RootState } from "@/store/types";
import { slSpots } from "./flyers";
import { LISTCAR_INIT_LOAD_CARS, LISTCAR_LOAD_CARS, LISTCAR_LOAD_CARS_RECOMMENDATIONS } from "./types";

/** What the screen is given by its container. */
export const slListing = (state: RootState) => ({
  totalCars: slCarsCount(state),
  aboutTotalCars: slCarsCountAbout(state),
  listItems: slListSearch(state),
  spots: slSpots(state),
  sortType: slSortType(state),
  filter: state.searcher.filter,
  isLoadRefresh: Boolean(state.loaded[LISTCAR_INIT_LOAD_CARS]),
  isLoadingMore: Boolean(state.loaded[LISTCAR_LOAD_CARS] || state.loaded[LISTCAR_LOAD_CARS_RECOMMENDATIONS]),
  firstPage: state.searcher.firstPage,
  isSaveSubsearch: Boolean(state.searchsub.targetOpenId),
  isSaving:
    Boolean(state.loaded["Favorites/FAVORITES_SAVE_SEARCH_SUB"]) ||
    Boolean(state.loaded["Favorites/FAVORITES_GET_TITLE_SEARCH_SUB"]),
  isFilter: slNewPropertyFilter(state) > 0,
});
