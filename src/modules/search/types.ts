export const SEARCH_OPEN_FILTER = "Search/SEARCH_OPEN_FILTER";
export const SEARCH_OPEN_SUGGEST = "Search/SEARCH_OPEN_SUGGEST";
export const SEARCH_INIT_DEEPLINK = "Search/SEARCH_INIT_DEEPLINK";
export const SEARCH_INIT_DEEPLINK_MAIN = "Search/SEARCH_INIT_DEEPLINK_MAIN";
export const SEARCH_OPEN_LIST_CAR = "Search/SEARCH_OPEN_LIST_CAR";
export const SEARCH_OPEN_STORY = "Search/SEARCH_OPEN_STORY";
export const SEARCH_OPEN_LINK_ANALYTICS = "Search/SEARCH_OPEN_LINK_ANALYTICS";
export const SEARCH_FILTER_RESET = "Search/SEARCH_FILTER_RESET";
export const SEARCH_LOAD_SHELF = "Search/SEARCH_LOAD_SHELF";
export const SEARCH_LOAD_SHELF_SUCCESS = "Search/SEARCH_LOAD_SHELF_SUCCESS";
export const SEARCH_LOAD_SHELF_FAILED = "Search/SEARCH_LOAD_SHELF_FAILED";
export const SEARCH_LOAD_COMPILATIONS = "Search/SEARCH_LOAD_COMPILATIONS";
export const SEARCH_LOAD_MAIN_BANNERS = "Search/SEARCH_LOAD_MAIN_BANNERS";
export const SEARCH_LOAD_PROMO = "Search/SEARCH_LOAD_PROMO";
export const SEARCH_LOAD_PROMO_SUCCESS = "Search/SEARCH_LOAD_PROMO_SUCCESS";
export const SEARCH_LOAD_BANNERS = "Search/SEARCH_LOAD_BANNERS";
export const SEARCH_ALLOWED_BANNERS = "Search/SEARCH_ALLOWED_BANNERS";
export const SEARCH_CITY_GEOLOCATION_LOAD = "Search/SEARCH_CITY_GEOLOCATION_LOAD";
export const SEARCH_CITY_GEOLOCATION_LOAD_SUCCESS = "Search/SEARCH_CITY_GEOLOCATION_LOAD_SUCCESS";
export const SEARCH_CITY_GEOLOCATION_LOAD_FAILED = "Search/SEARCH_CITY_GEOLOCATION_LOAD_FAILED";
export const SEARCH_SET_CURRENT_USER_CITY = "Search/SEARCH_SET_CURRENT_USER_CITY";
export const SEARCH_SET_FILTER_REGION = "Search/SEARCH_SET_FILTER_REGION";
export const SEARCH_RESET_FILTER_REGION = "Search/SEARCH_RESET_FILTER_REGION";
export const SEARCH_LOAD_CITY_DICTIONARIES = "Search/SEARCH_LOAD_CITY_DICTIONARIES";
export const SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS = "Search/SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS";
export const SEARCH_LOAD_CITY_DICTIONARIES_FAILD = "Search/SEARCH_LOAD_CITY_DICTIONARIES_FAILD";
export const SEARCH_LISTEN_ANALYTICS = "Search/SEARCH_LISTEN_ANALYTICS";

/** The bar of the home screen moves to where the suggestions have their field: so far below the status bar. */
export const SEARCH_BAR_TOP_OFFSET = 10;
export const SEARCH_BAR_HEIGHT = 48;

/** A city as the app keeps it for the user's place. */
export interface UserCity {
  id: number | string;
  regionId: number | string;
  name: string;
  geo: { lat: number; lon: number };
}

export interface Advertisement {
  text?: string | null;
}

interface ServicePicture {
  url?: string;
}

/** A service as the server offers it, without the fields that it left empty. */
export interface ShelfService {
  id: number | string;
  alias: string;
  title: string;
  text: string;
  icon?: ServicePicture;
  link?: string;
  /** The flag that has to be on. */
  remoteConfig?: string;
  titleColor?: string;
  textColor?: string;
  backgroundColor?: string;
  backgroundImage?: ServicePicture;
  advertisement?: Advertisement | null;
}

/** A group of services: one tab of the shelf. */
export interface ShelfItem {
  id: number | string;
  alias: string;
  title: string;
  sort?: number;
  services: ShelfService[];
}

/** A picture with a link that stands between the compilations. */
export interface MainBanner {
  id: number | string;
  alias: string;
  link?: string;
  /** An address; empty when the server has none for phones. */
  image: string;
  title?: string;
  isActive?: boolean;
  weight?: number;
  /** Behind how many compilations the banners of this answer stand. */
  position?: number;
  advertisement?: Advertisement | null;
}
