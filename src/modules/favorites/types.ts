import type { SearchSubscription } from "@/api";
import type { ListRequest } from "@/modules/listcar/types";
import type { CarMap, StoredCar } from "@/store/slices";

export const FAVORITES_LOAD_SEARCH_SUB = "Favorites/FAVORITES_LOAD_SEARCH_SUB";
export const FAVORITES_LOAD_SEARCH_SUB_SUCCESS = "Favorites/FAVORITES_LOAD_SEARCH_SUB_SUCCESS";
export const FAVORITES_LOAD_SEARCH_SUB_FAILD = "Favorites/FAVORITES_LOAD_SEARCH_SUB_FAILD";
export const FAVORITES_GET_TITLE_SEARCH_SUB = "Favorites/FAVORITES_GET_TITLE_SEARCH_SUB";
export const FAVORITES_GET_TITLE_SEARCH_SUB_SUCCESS = "Favorites/FAVORITES_GET_TITLE_SEARCH_SUB_SUCCESS";
export const FAVORITES_GET_TITLE_SEARCH_SUB_FAILD = "Favorites/FAVORITES_GET_TITLE_SEARCH_SUB_FAILD";
export const FAVORITES_SAVE_SEARCH_SUB = "Favorites/FAVORITES_SAVE_SEARCH_SUB";
export const FAVORITES_SAVE_SEARCH_SUB_SUCCESS = "Favorites/FAVORITES_SAVE_SEARCH_SUB_SUCCESS";
export const FAVORITES_SAVE_SEARCH_SUB_FAILD = "Favorites/FAVORITES_SAVE_SEARCH_SUB_FAILD";
export const FAVORITES_UPDATE_SEARCH_SUB = "Favorites/FAVORITES_UPDATE_SEARCH_SUB";
export const FAVORITES_UPDATE_SEARCH_SUB_SUCCESS = "Favorites/FAVORITES_UPDATE_SEARCH_SUB_SUCCESS";
export const FAVORITES_UPDATE_SEARCH_SUB_FAILD = "Favorites/FAVORITES_UPDATE_SEARCH_SUB_FAILD";
export const FAVORITES_DELETE_SEARCH_SUB = "Favorites/FAVORITES_DELETE_SEARCH_SUB";
export const FAVORITES_DELETE_SEARCH_SUB_SUCCESS = "Favorites/FAVORITES_DELETE_SEARCH_SUB_SUCCESS";
export const FAVORITES_DELETE_SEARCH_SUB_FAILD = "Favorites/FAVORITES_DELETE_SEARCH_SUB_FAILD";
export const FAVORITES_READ_SEARCH_SUB = "Favorites/FAVORITES_READ_SEARCH_SUB";
export const FAVORITES_READ_SEARCH_SUB_SUCCESS = "Favorites/FAVORITES_READ_SEARCH_SUB_SUCCESS";
export const FAVORITES_READ_SEARCH_SUB_FAILD = "Favorites/FAVORITES_READ_SEARCH_SUB_FAILD";
export const FAVORITES_PUSH_UPDATE_SEARCH_SUB = "Favorites/FAVORITES_PUSH_UPDATE_SEARCH_SUB";
export const FAVORITES_ADD = "Favorites/FAVORITES_ADD";
export const FAVORITES_DEL = "Favorites/FAVORITES_DEL";
export const FAVORITES_ADD_BUFFER = "Favorites/FAVORITES_ADD_BUFFER";
export const FAVORITES_DEL_BUFFER = "Favorites/FAVORITES_DEL_BUFFER";
export const FAVORITES_CLEAR_BUFFER = "Favorites/FAVORITES_CLEAR_BUFFER";
export const FAVORITES_CLEAR_LOCAL = "Favorites/FAVORITES_CLEAR_LOCAL";
export const FAVORITES_LOAD_CARS = "Favorites/FAVORITES_LOAD_CARS";
export const FAVORITES_LOAD_CARS_SUCCESS = "Favorites/FAVORITES_LOAD_CARS_SUCCESS";
export const FAVORITES_LOAD_CARS_FAILD = "Favorites/FAVORITES_LOAD_CARS_FAILD";
export const FAVORITES_SYNC_CARS = "Favorites/FAVORITES_SYNC_CARS";
export const FAVORITES_KEEP_UNSENT = "Favorites/FAVORITES_KEEP_UNSENT";
export const FAVORITES_SELECT_TAB = "Favorites/FAVORITES_SELECT_TAB";
export const FAVORITES_OPEN_SEARCH = "Favorites/FAVORITES_OPEN_SEARCH";
export const FAVORITES_OPEN_CAR = "Favorites/FAVORITES_OPEN_CAR";
export const FAVORITES_OPEN_CAR_CREDIT = "Favorites/FAVORITES_OPEN_CAR_CREDIT";
export const FAVORITE_LISTCAR_INIT_DEEPLINK = "Favorites/FAVORITE_LISTCAR_INIT_DEEPLINK";

type Id = SearchSubscription["id"];

declare module "@/store/payloads" {
  interface Payloads {
    [FAVORITES_LOAD_SEARCH_SUB]: undefined;
    [FAVORITES_LOAD_SEARCH_SUB_SUCCESS]: { search_subscriptions: SearchsubSlice["subs"] };
    [FAVORITES_LOAD_SEARCH_SUB_FAILD]: undefined;
    [FAVORITES_GET_TITLE_SEARCH_SUB]: undefined;
    [FAVORITES_GET_TITLE_SEARCH_SUB_SUCCESS]: undefined;
    [FAVORITES_GET_TITLE_SEARCH_SUB_FAILD]: undefined;
    [FAVORITES_SAVE_SEARCH_SUB]: undefined;
    [FAVORITES_SAVE_SEARCH_SUB_SUCCESS]: { search_subscription: SearchSubscription };
    [FAVORITES_SAVE_SEARCH_SUB_FAILD]: undefined;
    [FAVORITES_UPDATE_SEARCH_SUB]: undefined;
    [FAVORITES_UPDATE_SEARCH_SUB_SUCCESS]: { sub: SearchsubSlice["subs"] };
    [FAVORITES_UPDATE_SEARCH_SUB_FAILD]: undefined;
    [FAVORITES_DELETE_SEARCH_SUB]: undefined;
    [FAVORITES_DELETE_SEARCH_SUB_SUCCESS]: { id: Id };
    [FAVORITES_DELETE_SEARCH_SUB_FAILD]: undefined;
    [FAVORITES_READ_SEARCH_SUB]: undefined;
    [FAVORITES_READ_SEARCH_SUB_SUCCESS]: { id: Id };
    [FAVORITES_READ_SEARCH_SUB_FAILD]: undefined;
    [FAVORITES_PUSH_UPDATE_SEARCH_SUB]: { sub: SearchsubSlice["subs"] };
    [FAVORITES_LOAD_CARS]: undefined;
    [FAVORITES_LOAD_CARS_SUCCESS]: { cars: CarMap };
    [FAVORITES_LOAD_CARS_FAILD]: undefined;
    [FAVORITES_SYNC_CARS]: undefined;
    [FAVORITES_ADD]: { uuid: string; info: StoredCar; label?: string };
    [FAVORITES_DEL]: { uuid: string; label?: string };
    [FAVORITES_ADD_BUFFER]: { uuid: string };
    [FAVORITES_DEL_BUFFER]: { uuid: string };
    [FAVORITES_CLEAR_BUFFER]: undefined;
    [FAVORITES_CLEAR_LOCAL]: undefined;
    /** Without a heart the server has what the user wants. */
    [FAVORITES_KEEP_UNSENT]: { uuid: string; heart?: UnsentHeart };
    [FAVORITES_SELECT_TAB]: { tab: FavoritesSlice["activeTab"] };
    [FAVORITES_OPEN_SEARCH]: undefined;
    [FAVORITES_OPEN_CAR]: { idCar: string; targetCar?: StoredCar };
    [FAVORITES_OPEN_CAR_CREDIT]: { car?: StoredCar };
    [FAVORITE_LISTCAR_INIT_DEEPLINK]: ListRequest;
  }
}

declare module "@/store/types" {
  interface RootState {
    favorites: FavoritesSlice;
    searchsub: SearchsubSlice;
  }
}

export interface UnsentHeart {
  id: number;
  /** Whether the user wants to keep the car. */
  isWanted: boolean;
}

export interface FavoritesSlice {
  cars: CarMap;
  /** Cars taken out of the list while it is shown, so that they can be put back. */
  bufferDeleted: CarMap;
  activeTab: "ads" | "searches";
  /** The user has signed in, and his account hasn't got the cars yet that he gathered before. */
  isUploadOwed: boolean;
  /** What the server hasn't got yet, by uuid. */
  unsent: Record<string, UnsentHeart>;
}

export interface SearchsubSlice {
  subs: Record<string, SearchSubscription>;
}
