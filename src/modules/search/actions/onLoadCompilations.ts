import { type CarSelection, ClientTokenType, RestV2, type ServerFilter } from "@/api";
import { log } from "@/library/log";
import { isNotNullable, isObject } from "@/library/Utils/guards";
import { tryToFill } from "@/library/Utils/timing";
import { preloadPictures } from "@/platform/pictures";
import type { Action } from "@/store/types";
import { SEARCH_LOAD_COMPILATIONS, SEARCH_LOAD_COMPILATIONS_FAILED } from "../types";

const isEmptyList = (value: unknown) => Array.isArray(value) && value.length === 0;

const pickEntries = (record: object, isWanted: (value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => isWanted(value)));

const cleanBrand = (brand: unknown) =>
  isObject(brand) ? pickEntries(brand, (value) => isNotNullable(value) && !isEmptyList(value)) : brand;

/** The server fills in every key of a filter; only those that restrict something are kept. */
function cleanFilter(filter: ServerFilter): ServerFilter {
  const { catalog, ...rest } = pickEntries(filter, (value) => isNotNullable(value) && value !== 0 && value !== "");
  if (catalog === undefined || isEmptyList(catalog)) return rest;
  return { ...rest, catalog: Array.isArray(catalog) ? catalog.map(cleanBrand) : catalog };
}

const clean = (selection: CarSelection): CarSelection => {
  const { filter } = selection;
  return filter.filter ? { ...selection, filter: { ...filter, filter: cleanFilter(filter.filter) } } : selection;
};

export const onLoadCompilations: Action = (_params, func) => async (dispatch, getState) => {
  try {
    const { selections } = await RestV2.request("getCarsSelections", { tokens: [ClientTokenType.JWT] });
    // While the screen is being drawn, the photo that it shows first is on its way.
    const photo = selections[0]?.cars.results[0]?.images?.[0]?.urls.url_preview;
    if (photo) preloadPictures([photo]);
    dispatch({ type: SEARCH_LOAD_COMPILATIONS, payload: { data: selections.map(clean) } });
  } catch (error) {
    log("@func", "search.onLoadCompilations err", error);
    dispatch({ type: SEARCH_LOAD_COMPILATIONS_FAILED });
    const hasNone = () => getState().dictionaries.compilations.length === 0;
    tryToFill("compilations", hasNone, () => dispatch(onLoadCompilations({}, func)));
  }
};
