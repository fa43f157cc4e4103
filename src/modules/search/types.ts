import type { CarSelection, ServerFilter } from "@/api";
import type { Popup, UserCity } from "@/api/records";
import type { ListRequest, ModalRequest } from "@/modules/listcar/types";
import type { Advertisement, DictionariesGeoSlice, RegionChoice, ShelfItem } from "@/store/slices";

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
export const SEARCH_LOAD_COMPILATIONS_FAILED = "Search/SEARCH_LOAD_COMPILATIONS_FAILED";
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
export const SEARCH_TRY_AGAIN = "Search/SEARCH_TRY_AGAIN";
export const SEARCH_DROP_PART = "Search/SEARCH_DROP_PART";

/** The bar of the home screen moves to where the suggestions have their field: so far below the status bar. */
export const SEARCH_BAR_TOP_OFFSET = 10;
export const SEARCH_BAR_HEIGHT = 48;

declare module "@/store/types" {
  interface RootState {
    promo: PromoSlice;
    home: HomeSlice;
  }
}

declare module "@/store/payloads" {
  interface Payloads {
    [SEARCH_OPEN_FILTER]: { filter?: ServerFilter; showBlock?: string } | undefined;
    [SEARCH_OPEN_SUGGEST]: OpenSuggestions | undefined;
    [SEARCH_INIT_DEEPLINK]: OpenSuggestions & { url: string; text: string };
    [SEARCH_INIT_DEEPLINK_MAIN]: { url: string };
    [SEARCH_OPEN_LIST_CAR]: ListRequest & ModalRequest;
    [SEARCH_OPEN_STORY]: { storyId?: number | string };
    [SEARCH_OPEN_LINK_ANALYTICS]: { uri?: string; label?: string };
    [SEARCH_FILTER_RESET]: undefined;
    [SEARCH_LOAD_SHELF]: undefined;
    [SEARCH_LOAD_SHELF_SUCCESS]: { shelfItems?: ShelfItem[] };
    [SEARCH_LOAD_SHELF_FAILED]: undefined;
    [SEARCH_LOAD_COMPILATIONS]: { data: CarSelection[] };
    [SEARCH_LOAD_COMPILATIONS_FAILED]: undefined;
    [SEARCH_LOAD_MAIN_BANNERS]: { data: MainBanner[] };
    [SEARCH_LOAD_PROMO]: undefined;
    [SEARCH_LOAD_PROMO_SUCCESS]: Pick<PromoSlice, "modalsPromo">;
    [SEARCH_LOAD_BANNERS]: Pick<PromoSlice, "banners">;
    [SEARCH_ALLOWED_BANNERS]: { allowedBanners: string[] };
    [SEARCH_CITY_GEOLOCATION_LOAD]: undefined;
    [SEARCH_CITY_GEOLOCATION_LOAD_SUCCESS]: { automaticUserLocation: UserCity };
    [SEARCH_CITY_GEOLOCATION_LOAD_FAILED]: undefined;
    [SEARCH_SET_CURRENT_USER_CITY]: { currentUserLocation?: UserCity };
    [SEARCH_SET_FILTER_REGION]: RegionChoice;
    [SEARCH_RESET_FILTER_REGION]: undefined;
    [SEARCH_LOAD_CITY_DICTIONARIES]: undefined;
    [SEARCH_LOAD_CITY_DICTIONARIES_SUCCESS]: {
      list: DictionariesGeoSlice["regions"];
      city: DictionariesGeoSlice["cities"];
      isFiltersAppliedOnRegionList?: boolean;
    };
    [SEARCH_LOAD_CITY_DICTIONARIES_FAILD]: undefined;
    [SEARCH_TRY_AGAIN]: { part: HomePart };
    [SEARCH_DROP_PART]: { part: HomePart };
  }
}

/** The parts of the home screen that are loaded, and may fail, each on its own. */
export type HomePart = "stories" | "cars" | "shelf" | "flyers" | "offers";

/** How the first load of each part ended, or the one that the user asked for; nothing while it is still under way. */
export type HomeSlice = Partial<Record<HomePart, "came" | "failed">>;

interface OpenSuggestions {
  /** Brings the search bar back to its place. */
  onCloseSuggest?(): void;
  /** Handed to the screen as they are. */
  options?: { disableAutofocus?: boolean };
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

/** Where a flyer may stand, and for whom. */
interface FlyerPlace {
  name: string;
  /** Paths into what is known of the user, each with the values that let the flyer pass. */
  logic?: Record<string, string[]> | null;
  link?: string | null;
  isClose?: boolean;
  position?: number;
}

/** A flyer as the content server describes it, for all places at once. */
export interface PromoBanner {
  id?: number | string;
  alias?: string;
  /** Closing one flyer closes its group. */
  group?: string;
  /** "nextRun": a closed one comes back at the next start. */
  closeRule?: string;
  remoteConfig?: string | null;
  image?: { url?: string }[] | null;
  place?: FlyerPlace[] | null;
  type?: string;
  weight?: number | null;
  colors?: string[] | null;
  titleColor?: string;
  mainTextColor?: string;
  btnColor?: string;
  btnTextColor?: string;
  closeColor?: string;
  title?: string | null;
  mainText?: string | null;
  btnText?: string | null;
  toolTip?: { text?: string; link?: string } | null;
  advertisement?: Advertisement | null;
}

/** What the car list may lay over itself when it was opened from a compilation. */
export interface PromoModalInfo {
  id?: number | string;
  alias?: string;
  blocks: object[];
}

export interface PromoSlice {
  /** The winter look rests while a story or the tutorial is open. */
  eventFun: { isWinter: boolean };
  blackList: { id: string; date: number }[];
  currentPopupId?: string;
  /** Some answers of the server are an empty record in place of a list. */
  banners: PromoBanner[] | Record<string, never>;
  currentOpenModalInListCars?: string;
  openModalIsRepeat: boolean;
  showModalListInListCars: Record<string, true>;
  modalsPromo: Record<string, PromoModalInfo>;
  popupsV2: Popup[];
  isFinishAdQuestionnaireShow: boolean;
  mainBanners: MainBanner[];
  isShowBuyoutModalDUZ: boolean;
  personalization: { userNeedsCreditRating: boolean };
}
