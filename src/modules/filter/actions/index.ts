import { sends } from "@/feature";
import { isEmpty } from "@/library/Utils/objects";
import type { Action } from "@/store/types";
import { FILTER_CLOSE, FILTER_LOAD_DICTIONARIE_BRANDS, FILTER_SEARCH_FROM_REGION } from "../types";
import { onCheckCars, onSave, onSetFilterParams, onSetRegionUser, onSubscription } from "./form";
import { onGetDictionaries } from "./onGetDictionaries";
import { onInitDeeplink } from "./onInitDeeplink";
import { onLoadBrand } from "./onLoadBrand";
import { onLoadDictionaryList } from "./onLoadDictionaryList";
import { onLoadPartnerName } from "./onLoadPartnerName";
import { onSearchOption } from "./onSearchOption";

/** What the form can't do without, when it wasn't loaded at the start. */
const onInit: Action = (_params, func) => async (dispatch, getState) => {
  const { dictionaries, loaded } = getState();
  if (isEmpty(dictionaries.brands) && !loaded[FILTER_LOAD_DICTIONARIE_BRANDS]) await dispatch(onLoadBrand({}, func));
  if (isEmpty(getState().dictionariesGeo.regions)) await dispatch(func.search.onLoadRegions({}, func));
  if (isEmpty(dictionaries.transmissions)) await dispatch(onGetDictionaries({}, func));
};

export const filterActions = {
  onClose: sends(FILTER_CLOSE),
  onSetFilterParams,
  onSave,
  onCheckCars,
  onInit,
  onSubscription,
  onSetRegionUser,
  onListenAnalyticsTapRegion: sends(FILTER_SEARCH_FROM_REGION),
  onLoadDictionaryList,
  onLoadBrand,
  onGetDictionaries,
  onLoadPartnerName,
  onSearchOption,
  onInitDeeplink,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    filter: typeof filterActions;
  }
}
