import type { ServerFilter } from "@/api";
import type { DictionariesSlice, Dictionary, RegionChoice } from "@/store/slices";

export const FILTER_OPEN = "Filter/FILTER_OPEN";
export const FILTER_SET_PARAMS = "Filter/FILTER_SET_PARAMS";
export const FILTER_SAVE = "Filter/FILTER_SAVE";
export const FILTER_CLOSE = "Filter/FILTER_CLOSE";
export const FILTER_OPEN_LIST_CAR = "Filter/FILTER_OPEN_LIST_СAR";
export const FILTER_CHECK_CARS = "Filter/FILTER_CHECK_CARS";
export const FILTER_CHECK_CARS_SUCCESS = "Filter/FILTER_CHECK_CARS_SUCCESS";
export const FILTER_CHECK_CARS_FAILD = "Filter/FILTER_CHECK_CARS_FAILD";
export const FILTER_LOAD_DICTIONARIE_BRANDS = "Filter/FILTER_LOAD_DICTIONARIE_BRANDS";
export const FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS = "Filter/FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS";
export const FILTER_LOAD_DICTIONARIE_BRANDS_FAILD = "Filter/FILTER_LOAD_DICTIONARIE_BRANDS_FAILD";
export const FILTER_LOAD_OPTIONS = "Filter/FILTER_LOAD_OPTIONS";
export const FILTER_LOAD_OPTIONS_SUCCESS = "Filter/FILTER_LOAD_OPTIONS_SUCCESS";
export const FILTER_LOAD_OPTIONS_FAILD = "Filter/FILTER_LOAD_OPTIONS_FAILD";
export const FILTER_LOAD_DICTIONARIE = "Filter/FILTER_LOAD_DICTIONARIE";
export const FILTER_LOAD_DICTIONARIE_SUCCESS = "Filter/FILTER_LOAD_DICTIONARIE_SUCCESS";
export const FILTER_LOAD_DICTIONARIE_FAILD = "Filter/FILTER_LOAD_DICTIONARIE_FAILD";
export const FILTER_LOAD_CONSTANTS = "Listcar/FILTER_LOAD_CONSTANTS";
export const TESLA_LOAD_STRAPI = "Tesla/TESLA_LOAD_STRAPI";
export const CHERY_LOAD_STRAPI = "Chery/CHERY_LOAD_STRAPI";
export const FILTER_LOAD_PARNERS_NAME = "Listcar/FILTER_LOAD_PARNERS_NAME";
export const FILTER_SET_REGION_USER = "Filter/FILTER_SET_REGION_USER";
export const FILTER_SEARCH_FROM_REGION = "Filter/FILTER_SEARCH_FROM_REGION";
export const FILTER_LOAD_BRANDS = "Filter/FILTER_LOAD_BRANDS";
export const FILTER_LOAD_BRANDS_SUCCESS = "Filter/FILTER_LOAD_BRANDS_SUCCESS";
export const FILTER_LOAD_BRANDS_FAILD = "Filter/FILTER_LOAD_BRANDS_FAILD";
export const FILTER_LOAD_REGIONS = "Filter/FILTER_LOAD_REGIONS";
export const FILTER_LOAD_REGIONS_SUCCESS = "Filter/FILTER_LOAD_REGIONS_SUCCESS";
export const FILTER_LOAD_REGIONS_FAILD = "Filter/FILTER_LOAD_REGIONS_FAILD";
export const FILTER_SEARCH_BRAND = "Filter/FILTER_SEARCH_BRAND";
export const FILTER_OPEN_MODEL = "Filter/FILTER_OPEN_MODEL";
export const FILTER_OPEN_GENERATION = "Filter/FILTER_OPEN_GENERATION";
export const FILTER_LOAD_REGIONS_DICTIONARY = "Filter/FILTER_LOAD_REGIONS_DICTIONARY";

declare module "@/store/payloads" {
  interface Payloads {
    [FILTER_OPEN]: { showBlock?: unknown } | undefined;
    [FILTER_SET_PARAMS]: { filter: ServerFilter };
    [FILTER_SAVE]: { filter: ServerFilter };
    [FILTER_CLOSE]: undefined;
    [FILTER_OPEN_LIST_CAR]: undefined;
    [FILTER_CHECK_CARS]: undefined;
    [FILTER_SEARCH_FROM_REGION]: undefined;
    [FILTER_SET_REGION_USER]: RegionChoice;
    [FILTER_LOAD_BRANDS]: undefined;
    [FILTER_LOAD_REGIONS]: undefined;
    [FILTER_LOAD_DICTIONARIE_BRANDS]: undefined;
    [FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS]: FoundCatalogue &
      Record<"brandsList" | "modelsList" | "generationsList", Dictionary>;
    [FILTER_LOAD_DICTIONARIE_BRANDS_FAILD]: FoundCatalogue;
    [FILTER_LOAD_OPTIONS]: undefined;
    [FILTER_LOAD_OPTIONS_SUCCESS]: { list: Dictionary };
    [FILTER_LOAD_OPTIONS_FAILD]: { list: Dictionary };
    [FILTER_LOAD_DICTIONARIE]: undefined;
    [FILTER_LOAD_DICTIONARIE_SUCCESS]: Pick<
      DictionariesSlice,
      | "bodyTypes"
      | "colors"
      | "engineTypes"
      | "labelsTypes"
      | "ptsTypes"
      | "steeringWheels"
      | "transmissionDrives"
      | "transmissions"
      | "conditionsTypes"
      | "contactTypes"
      | "ownerCountTypes"
    >;
    [FILTER_LOAD_DICTIONARIE_FAILD]: undefined;
    [FILTER_LOAD_CONSTANTS]: { blocks: DictionariesSlice["constantsSupport"] };
    [TESLA_LOAD_STRAPI]: { teslaLanding?: { value?: unknown } };
    [CHERY_LOAD_STRAPI]: { cheryLanding?: { value?: unknown } };
    [FILTER_LOAD_PARNERS_NAME]: { partners: DictionariesSlice["partnersNames"] };
  }
}

/** The brands with their models and generations of which there are cars. */
export type FoundCatalogue = Record<"brandsSearch" | "modelsSearch" | "generationsSearch", Dictionary>;
