import type { ServerFilter } from "@/api";
import type { RegionType } from "@/library/constants/filter";
import type { ChosenCatalogue } from "@/library/Utils/catalogue";
import type { Catalogue, DictionariesSlice, Dictionary, RegionChoice } from "@/store/slices";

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
    [FILTER_CHECK_CARS_SUCCESS]: { total_s: string };
    [FILTER_CHECK_CARS_FAILD]: undefined;
    [FILTER_SEARCH_FROM_REGION]: undefined;
    [FILTER_SET_REGION_USER]: RegionChoice;
    [FILTER_LOAD_BRANDS]: undefined;
    [FILTER_LOAD_BRANDS_SUCCESS]: undefined;
    [FILTER_LOAD_BRANDS_FAILD]: undefined;
    [FILTER_LOAD_REGIONS]: undefined;
    [FILTER_LOAD_REGIONS_SUCCESS]: undefined;
    [FILTER_LOAD_REGIONS_FAILD]: undefined;
    [FILTER_LOAD_DICTIONARIE_BRANDS]: undefined;
    [FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS]: FoundCatalogue &
      Record<"brandsList" | "modelsList" | "generationsList", Catalogue>;
    [FILTER_LOAD_DICTIONARIE_BRANDS_FAILD]: FoundCatalogue;
    [FILTER_LOAD_OPTIONS]: undefined;
    [FILTER_LOAD_OPTIONS_SUCCESS]: { list: Dictionary };
    [FILTER_LOAD_OPTIONS_FAILD]: undefined;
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
export type FoundCatalogue = Record<"brandsSearch" | "modelsSearch" | "generationsSearch", Catalogue>;

type Id = number | string;

/** A range as it is typed, so its ends may hold spaces and words, or as a slider sets it. */
export interface RangeValue {
  startValue?: string | number;
  endValue?: string | number;
}

/** One of a row of chips. The one that restricts nothing has no code. */
export interface Choice {
  id: Id;
  text?: string;
  code?: string;
}

/** One of many that may be ticked. */
export interface PickerItem {
  id: Id;
  title?: string;
  code?: string;
}

/** What was ticked, by id. */
export interface PickerValue<Item extends PickerItem = PickerItem> {
  type?: Record<string, Item>;
}

/** A city, a region or, under the id "all", the whole country. */
export interface Place {
  id?: string;
  region_id?: Id;
  city_id?: Id;
  title?: string;
  type?: RegionType;
}

export interface RegionValue {
  /** By the id of the city. */
  regionList?: Record<string, Place>;
}

export interface BrandFieldValue extends ChosenCatalogue {
  /** All brands of the country, or all of the others. */
  other?: { domestic?: unknown; notDomestic?: unknown };
}

export interface CreditValue {
  enable?: boolean;
  /** Roubles a month; a text of digits once it was typed. */
  inputValue?: number | string;
}

/** What the form of the filter holds. Keys of a filter that it has no field for pass through it unchanged. */
export interface FilterFormValues {
  region?: RegionValue;
  /** The id of an entry of `geoRadiusList`. 0 is a choice, too. */
  radius?: number;
  age?: Choice;
  brand?: BrandFieldValue;
  year?: RangeValue;
  price?: RangeValue;
  credit?: CreditValue;
  transmission?: PickerValue;
  body?: PickerValue;
  engine?: PickerValue;
  transmissionDrive?: PickerValue;
  mileage?: RangeValue;
  noMileageInRussia?: boolean;
  engineCapacity?: RangeValue;
  power?: RangeValue;
  color?: PickerValue;
  rudder?: Choice;
  contactType?: Choice;
  ownerCountType?: Choice;
  isVeloraCar?: boolean;
  hasVideo?: boolean;
  hasWarranty?: boolean;
  option?: PickerValue;
  [filterKey: string]: unknown;
}

/** What a saved or deleted search tells its screen: a notice, and what a tap on it does. */
export interface SearchNotice {
  text: string;
  action?(): void;
}
