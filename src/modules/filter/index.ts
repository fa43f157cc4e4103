import { dark, dismissModal, event, type Feature, laterCode, modal, on, overContext } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { LISTCAR_OPEN_FILTER } from "@/modules/listcar/types";
import { SEARCH_OPEN_FILTER } from "@/modules/search/types";
import {
  FILTER_CHECK_CARS,
  FILTER_CLOSE,
  FILTER_LOAD_BRANDS,
  FILTER_LOAD_DICTIONARIE_BRANDS,
  FILTER_LOAD_OPTIONS,
  FILTER_LOAD_REGIONS,
  FILTER_OPEN,
  FILTER_SAVE,
  FILTER_SEARCH_FROM_REGION,
} from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("filterActions", {}, [
  "onLoadBrand",
  "onGetDictionaries",
  "onLoadPartnerName",
  "onSearchOption",
  "onLoadDictionaryList",
]);

/** Narrows a search down. */
export const filter = {
  actions: { filter: actions },
  screens: { filter: screen("FilterScreen") },
  busy: [
    FILTER_LOAD_DICTIONARIE_BRANDS,
    FILTER_LOAD_REGIONS,
    FILTER_LOAD_OPTIONS,
    FILTER_LOAD_BRANDS,
    FILTER_CHECK_CARS,
  ],
  nav: {
    ...on(
      [FILTER_OPEN, LISTCAR_OPEN_FILTER, SEARCH_OPEN_FILTER],
      modal("filter", { options: { ...overContext, ...dark }, properties: ({ showBlock }) => ({ showBlock }) }),
    ),
    ...on([FILTER_CLOSE, FILTER_SAVE], dismissModal("filter")),
  },
  reports: { [FILTER_SEARCH_FROM_REGION]: event(ANALYTICS_EVENT_TYPE.SEARCH_FROM_REGION) },
  links: { urlsFilter: actions.onInitDeeplink },
} satisfies Feature;
