import type { Car, ServerFilter } from "@/api";
import type { WebPage } from "@/store/app/types";
import type { CarMap, Catalogue, OpenCar, OptionsSlice, StoredCar, SuggestHint } from "@/store/slices";

export const LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET = "Listcar/LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET";
export const LISTCAR_OPEN_FILTER = "Listcar/LISTCAR_OPEN_FILTER";
export const LISTCAR_OPEN_LINK = "Listcar/LISTCAR_OPEN_LINK";
export const LISTCAR_SHOW_MODAL_PROMO = "Listcar/LISTCAR_SHOW_MODAL_PROMO";
export const LISTCAR_OPEN_CAR = "Listcar/LISTCAR_OPEN_CAR";
export const LISTCAR_CLOSE = "Listcar/LISTCAR_CLOSE";
export const LISTCAR_MERGE_FILTER = "Listcar/LISTCAR_MERGE_FILTER";
export const LISTCAR_PUT_FILTER = "Listcar/LISTCAR_PUT_FILTER";
export const LISTCAR_POP_FILTER = "Listcar/LISTCAR_POP_FILTER";
export const LISTCAR_LOAD_CARS = "Listcar/LISTCAR_LOAD_CARS";
export const LISTCAR_LOAD_CARS_SUCCESS = "Listcar/LISTCAR_LOAD_CARS_SUCCESS";
export const LISTCAR_LOAD_CARS_FAILD = "Listcar/LISTCAR_LOAD_CARS_FAILD";
export const LISTCAR_LOAD_CARS_RECOMMENDATIONS = "Listcar/LISTCAR_LOAD_CARS_RECOMMENDATIONS";
export const LISTCAR_LOAD_CARS_RECOMMENDATIONS_SUCCESS = "Listcar/LISTCAR_LOAD_CARS_RECOMMENDATIONS_SUCCESS";
export const LISTCAR_LOAD_CARS_RECOMMENDATIONS_FAILED = "Listcar/LISTCAR_LOAD_CARS_RECOMMENDATIONS_FAILED";
export const LISTCAR_INIT_LOAD_CARS = "Listcar/LISTCAR_INIT_LOAD_CARS";
export const LISTCAR_INIT_LOAD_CARS_SUCCESS = "Listcar/LISTCAR_INIT_LOAD_CARS_SUCCESS";
export const LISTCAR_INIT_LOAD_CARS_FAILD = "Listcar/LISTCAR_INIT_LOAD_CARS_FAILD";
export const LISTCAR_SET_SORT_TYPE = "Listcar/LISTCAR_SET_SORT_TYPE";
export const LISTCAR_FILTER_RESET = "Listcar/LISTCAR_FILTER_RESET";
export const LISTCAR_INIT_DEEPLINK = "Listcar/LISTCAR_INIT_DEEPLINK";
export const LISTCAR_OPEN_CAR_CREDIT = "Listcar/LISTCAR_OPEN_CAR_CREDIT";
export const LISTCAR_NEED_SHOW_MODAL_PROMO = "Listcar/LISTCAR_NEED_SHOW_MODAL_PROMO";

declare module "@/store/payloads" {
  interface Payloads {
    [LISTCAR_OPEN_FILTER]: { showBlock?: string } | undefined;
    [LISTCAR_OPEN_LINK]: WebPage;
    [LISTCAR_NEED_SHOW_MODAL_PROMO]: ModalRequest;
    [LISTCAR_SHOW_MODAL_PROMO]: undefined;
    [LISTCAR_OPEN_CAR]: { idCar: string; targetCar?: Partial<Car>; fromLabel?: string };
    [LISTCAR_CLOSE]: undefined;
    [LISTCAR_LOAD_CARS]: undefined;
    [LISTCAR_LOAD_CARS_RECOMMENDATIONS]: undefined;
    [LISTCAR_INIT_LOAD_CARS]: undefined;
    [LISTCAR_INIT_LOAD_CARS_SUCCESS]: CarsPage & { cars: CarMap };
    [LISTCAR_INIT_LOAD_CARS_FAILD]: undefined;
    [LISTCAR_LOAD_CARS_SUCCESS]: CarsPage & { cars: CarMap };
    [LISTCAR_LOAD_CARS_FAILD]: { isOutdated: boolean };
    [LISTCAR_LOAD_CARS_RECOMMENDATIONS_SUCCESS]: CarsPage & { recommendations: CarMap };
    [LISTCAR_LOAD_CARS_RECOMMENDATIONS_FAILED]: undefined;
    [LISTCAR_LOAD_CARS_RECOMMENDATIONS_RESET]: undefined;
    [LISTCAR_MERGE_FILTER]: { filter?: ServerFilter; total_count?: number };
    [LISTCAR_PUT_FILTER]: { filter?: ServerFilter; cars_count?: string };
    [LISTCAR_POP_FILTER]: undefined;
    [LISTCAR_OPEN_CAR_CREDIT]: { car?: StoredCar };
    [LISTCAR_SET_SORT_TYPE]: Pick<OptionsSlice, "sortType" | "idSortType"> & { title?: string };
    [LISTCAR_FILTER_RESET]: undefined;
    [LISTCAR_INIT_DEEPLINK]: ListRequest;
  }
}

declare module "@/store/types" {
  interface RootState {
    searcher: SearcherSlice;
  }
}

/** How many cars there are in all: as a number, and as the server writes it. */
export interface CarsPage {
  total: number;
  total_s?: string;
}

/** A list that begins anew. */
export interface ListRequest {
  filter: ServerFilter;
  /** The compilation that the filter comes from. */
  filterSetId?: string;
}

/** What the list lays over itself, by its alias. It is shown once, unless it is asked for again. */
export interface ModalRequest {
  currentOpenModalInListCars?: string;
  openModalIsRepeat?: boolean;
}

export interface SearcherSlice {
  /** The search filter as the server takes it. */
  filter: ServerFilter;
  /** The event name of the compilation that the list came from; empty for a plain search. */
  filterSetId?: string;
  /** The searches under an opened compilation, the latest last. */
  filters_stack: { filter: ServerFilter; cars_count: string; filterSetId?: string }[];
  cars: CarMap;
  /** The search that found them: they stay until a new one has its first page. */
  carsFilter: ServerFilter;
  /** As the server sent it; empty until a first page has come. */
  cars_count: string;
  /** What became of the first page; absent until that is known, when an empty list says nothing of the offers. */
  firstPage?: "loaded" | "failed";
  /** The list ends early: what follows could not be loaded. */
  hasNextPageFailed?: boolean;
  recommendations: CarMap;
  /** null until the first of them have come. */
  carsRecommendationsCount: string | number | null;
  /** Of the offers that the form of the filter finds. */
  cars_count_in_filter: string;
  /** Of which there are cars; the filter chooses among them. */
  brands: Catalogue;
  filterBrands: Catalogue;
  models: Catalogue;
  generations: Catalogue;
  suggestHints: Record<string, SuggestHint>;
  lastSearchText: string;
  /** How many cars fit the text, not only those behind the hints. */
  totalHints?: number;
  /** By id; absent until the dictionaries have come. */
  regions?: Record<string, object>;
  isFiltersAppliedOnRegionList?: boolean;
  openCarId: string;
  /** How many cars were opened so far. */
  opening: number;
  openCar: OpenCar;
  /** What a list had told of the car that is still loading. */
  knownCar?: Partial<StoredCar>;
  infoSimilarCars: CarMap;
  /** The open car could not be loaded. */
  hasCarFailed?: boolean;
  /** There is no such car (any more). */
  isCarMissing?: boolean;
}
