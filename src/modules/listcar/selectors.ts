import { isEmpty, isEqualObject } from "@/library/Utils/objects";
import { fromDataToString } from "@/library/Utils/urls";
import { slPopupFlyer, toBlocks } from "@/smartComponents/contentBlocks";
import { slListSearch } from "@/store/selectors/cars/lists";
import { createSelector } from "@/store/selectors/createSelector";
import { slNewPropertyFilter } from "@/store/selectors/filter";
import { slCarsCount, slCarsCountAbout, slSortType } from "@/store/selectors/search";
import { slSavedSearch } from "@/store/selectors/subsearch";
import type { RootState } from "@/store/types";
import { slSpots } from "./flyers";
import { LISTCAR_INIT_LOAD_CARS, LISTCAR_LOAD_CARS, LISTCAR_LOAD_CARS_RECOMMENDATIONS } from "./types";

/** What the list was asked to lay over itself: once, unless the link that opened it insists. */
export const slModalInListCars = createSelector([({ promo }: RootState) => promo, slPopupFlyer], (promo, flyer) => {
  const { currentOpenModalInListCars: alias = "", openModalIsRepeat, showModalListInListCars, modalsPromo } = promo;
  const modal = Object.hasOwn(modalsPromo, alias) ? modalsPromo[alias] : undefined;
  if (!modal || (showModalListInListCars[alias] && !openModalIsRepeat)) return undefined;
  // Blocks outside of every part of the sheet belong to the site.
  const blocks = toBlocks(modal.blocks, flyer).filter(({ groupType }) => groupType);
  return { id: modal.alias || String(modal.id), blocks };
});

/** What the screen is given by its container. */
const withoutEmpty = (filter: object = {}) =>
  Object.fromEntries(Object.entries(filter).filter(([, value]) => !isEmpty(value)));

/** Where the product's site shows this list: as a compilation, or as a search. */
const slPath = createSelector(
  [({ searcher }: RootState) => searcher.filter, ({ dictionaries }: RootState) => dictionaries.compilations],
  (filter, compilations) => {
    const search = withoutEmpty(filter);
    const isSame = (other?: object) => !isEmpty(search) && isEqualObject(withoutEmpty(other), search);
    const compilation = compilations.find((one) => isSame(one.filter.filter ?? undefined));
    return compilation ? `/category/${compilation.filter.id}` : `/app/search${fromDataToString(search)}`;
  },
);

export const slListing = (state: RootState) => ({
  path: slPath(state),
  totalCars: slCarsCount(state),
  aboutTotalCars: slCarsCountAbout(state),
  listItems: slListSearch(state),
  spots: slSpots(state),
  openModal: slModalInListCars(state),
  sortType: slSortType(state),
  filter: state.searcher.filter,
  isLoadRefresh: Boolean(state.loaded[LISTCAR_INIT_LOAD_CARS]),
  isLoadingMore: Boolean(state.loaded[LISTCAR_LOAD_CARS] || state.loaded[LISTCAR_LOAD_CARS_RECOMMENDATIONS]),
  firstPage: state.searcher.firstPage,
  hasNextPageFailed: Boolean(state.searcher.hasNextPageFailed),
  isSaveSubsearch: Boolean(slSavedSearch(state)),
  isSaving:
    Boolean(state.loaded["Favorites/FAVORITES_SAVE_SEARCH_SUB"]) ||
    Boolean(state.loaded["Favorites/FAVORITES_GET_TITLE_SEARCH_SUB"]),
  isFilter: slNewPropertyFilter(state) > 0,
});
