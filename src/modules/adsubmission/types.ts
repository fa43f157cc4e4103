import type { AdCarData, Id } from "@/api";
import type { MediaFile } from "@/library/File";
import type { GalleryRequest } from "@/modules/gallery/types";
import type { InfoRequest } from "@/modules/info/types";
import type { SignInRequest } from "@/modules/kavoid/types";
import type { ToastMessage } from "@/store/app/types";
import type { RequestPayloads } from "@/store/payloads";
import type { AdFieldValues, Catalogue, DictionariesSlice, Dictionary, OpenCar } from "@/store/slices";

export const ADSUBMISSION_INIT = "Adsubmission/ADSUBMISSION_INIT";
export const ADSUBMISSION_OPEN_KAVO_ID = "Adsubmission/ADSUBMISSION_OPEN_KAVO_ID";
export const ADSUBMISSION_CLOSE = "Adsubmission/ADSUBMISSION_CLOSE";
export const ADSUBMISSION_OPEN_INFO = "Adsubmission/ADSUBMISSION_OPEN_INFO";
export const ADSUBMISSION_OPEN_AD_LIST = "Adsubmission/ADSUBMISSION_OPEN_AD_LIST";
export const ADSUBMISSION_CLOSE_AD_LIST = "Adsubmission/ADSUBMISSION_CLOSE_AD_LIST";
export const ADSUBMISSION_OPEN_GALLERY = "Adsubmission/ADSUBMISSION_OPEN_GALLERY";
export const ADSUBMISSION_CHECK_VIN = "Adsubmission/ADSUBMISSION_CHECK_VIN";
export const ADSUBMISSION_CHECK_VIN_SUCCESS = "Adsubmission/ADSUBMISSION_CHECK_VIN_SUCCESS";
export const ADSUBMISSION_CHECK_VIN_FAILD = "Adsubmission/ADSUBMISSION_CHECK_VIN_FAILD";
export const ADSUBMISSION_CHECK_VIN_UPDATE_STATE = "Adsubmission/ADSUBMISSION_CHECK_VIN_UPDATE_STATE";
export const ADSUBMISSION_LOAD_BRANDS_CATALOG = "Adsubmission/ADSUBMISSION_LOAD_BRANDS_CATALOG";
export const ADSUBMISSION_LOAD_BRANDS_CATALOG_SUCCESS = "Adsubmission/ADSUBMISSION_LOAD_BRANDS_CATALOG_SUCCESS";
export const ADSUBMISSION_LOAD_MODELS_CATALOG = "Adsubmission/ADSUBMISSION_LOAD_MODELS_CATALOG";
export const ADSUBMISSION_LOAD_MODELS_CATALOG_SUCCESS = "Adsubmission/ADSUBMISSION_LOAD_MODELS_CATALOG_SUCCESS";
export const ADSUBMISSION_LOAD_GANARATIONS_CATALOG = "Adsubmission/ADSUBMISSION_LOAD_GANARATIONS_CATALOG";
export const ADSUBMISSION_LOAD_GANARATIONS_CATALOG_SUCCESS =
  "Adsubmission/ADSUBMISSION_LOAD_GANARATIONS_CATALOG_SUCCESS";
export const ADSUBMISSION_UPDATE_DRAFT = "Adsubmission/ADSUBMISSION_UPDATE_DRAFT";
export const ADSUBMISSION_UPDATE_DRAFT_SUCCESS = "Adsubmission/ADSUBMISSION_UPDATE_DRAFT_SUCCESS";
export const ADSUBMISSION_UPDATE_DRAFT_FAILD = "Adsubmission/ADSUBMISSION_UPDATE_DRAFT_FAILD";
export const ADSUBMISSION_UPDATE_STEP = "Adsubmission/ADSUBMISSION_UPDATE_STEP";
export const ADSUBMISSION_UPDATE_TYPE_DATA = "Adsubmission/ADSUBMISSION_UPDATE_TYPE_DATA";
export const ADSUBMISSION_UPDATE_DATA_AD = "Adsubmission/ADSUBMISSION_UPDATE_DATA_AD";
export const ADSUBMISSION_DESCRIPTION_VALID = "Adsubmission/ADSUBMISSION_DESCRIPTION_VALID";
export const ADSUBMISSION_DESCRIPTION_NOT_VALID = "Adsubmission/ADSUBMISSION_DESCRIPTION_NOT_VALID";
export const ADSUBMISSION_OPEN_CHAT = "Adsubmission/ADSUBMISSION_OPEN_CHAT";
export const ADSUBMISSION_UPDATE_AD_IN_ADS = "Adsubmission/ADSUBMISSION_UPDATE_AD_IN_ADS";
export const ADSUBMISSION_UPLOAD_PHOTO = "Adsubmission/ADSUBMISSION_UPLOAD_PHOTO";
export const ADSUBMISSION_UPLOAD_DOC = "Adsubmission/ADSUBMISSION_UPLOAD_DOC";
export const ADSUBMISSION_FINISH = "Adsubmission/ADSUBMISSION_FINISH";
export const ADSUBMISSION_UPDATE_OPEN_CAR = "Adsubmission/ADSUBMISSION_UPDATE_OPEN_CAR";
export const ADSUBMISSION_LOAD_CITIES = "Adsubmission/ADSUBMISSION_LOAD_CITIES";
export const ADSUBMISSION_LOAD_CITIES_SUCCESS = "Adsubmission/ADSUBMISSION_LOAD_CITIES_SUCCESS";
export const ADSUBMISSION_SHOW_WELCOME_IS_AUTH = "Adsubmission/ADSUBMISSION_SHOW_WELCOME_IS_AUTH";
export const ADSUBMISSION_SHOW_TOAST = "Adsubmission/ADSUBMISSION_SHOW_TOAST";
export const ADSUBMISSION_SAVE_AD = "Adsubmission/ADSUBMISSION_SAVE_AD";
export const ADSUBMISSION_SAVE_AD_SUCCESS = "Adsubmission/ADSUBMISSION_SAVE_AD_SUCCESS";
export const ADSUBMISSION_LOAD_OPTIONS = "Adsubmission/ADSUBMISSION_LOAD_OPTIONS";
export const ADSUBMISSION_LOAD_OPTIONS_SUCCESS = "Adsubmission/ADSUBMISSION_LOAD_OPTIONS_SUCCESS";
export const ADSUBMISSION_OPEN_THIS = "Adsubmission/ADSUBMISSION_OPEN_THIS";
export const ADSUBMISSION_PUBLISH_SUCCESS = "Adsubmission/ADSUBMISSION_PUBLISH_SUCCESS";
export const ADSUBMISSION_LOAD_DICTIONARIE = "Adsubmission/ADSUBMISSION_LOAD_DICTIONARIE";
export const ADSUBMISSION_LOAD_DICTIONARIE_SUCCESS = "Adsubmission/ADSUBMISSION_LOAD_DICTIONARIE_SUCCESS";
export const ADSUBMISSION_SET_CAR_EDIT_FIELDS = "Adsubmission/ADSUBMISSION_SET_CAR_EDIT_FIELDS";
export const ADSUBMISSION_CLOSE_BUYOUT_MODAL = "Adsubmission/ADSUBMISSION_CLOSE_BUYOUT_MODAL";

/** What the requests bring. */
interface Answers {
  [ADSUBMISSION_CHECK_VIN]: AdCar;
  [ADSUBMISSION_UPDATE_DRAFT]: undefined;
  [ADSUBMISSION_UPLOAD_PHOTO]: undefined;
  [ADSUBMISSION_UPLOAD_DOC]: undefined;
  [ADSUBMISSION_LOAD_CITIES]: { catalogCities?: DictionariesSlice["catalogCities"] };
  [ADSUBMISSION_LOAD_BRANDS_CATALOG]: { list: Catalogue };
  [ADSUBMISSION_LOAD_MODELS_CATALOG]: { modelsList?: Dictionary; brandId: string };
  [ADSUBMISSION_LOAD_GANARATIONS_CATALOG]: { list?: Dictionary };
  [ADSUBMISSION_LOAD_OPTIONS]: { list: Dictionary };
  [ADSUBMISSION_LOAD_DICTIONARIE]: AdFieldValues & { labelsTypes?: Dictionary };
}

declare module "@/store/payloads" {
  interface Payloads extends RequestPayloads<Answers> {
    [ADSUBMISSION_OPEN_KAVO_ID]: SignInRequest | undefined;
    [ADSUBMISSION_CLOSE]: undefined;
    [ADSUBMISSION_OPEN_INFO]: InfoRequest;
    [ADSUBMISSION_OPEN_AD_LIST]: undefined;
    [ADSUBMISSION_CLOSE_AD_LIST]: undefined;
    [ADSUBMISSION_OPEN_GALLERY]: GalleryRequest;
    [ADSUBMISSION_OPEN_CHAT]: undefined;
    [ADSUBMISSION_OPEN_THIS]: { isEdit?: boolean } | undefined;
    [ADSUBMISSION_SHOW_TOAST]: ToastMessage;
    [ADSUBMISSION_SHOW_WELCOME_IS_AUTH]: undefined;
    [ADSUBMISSION_CLOSE_BUYOUT_MODAL]: undefined;
    /** `typed` is a number that wasn't checked yet. */
    [ADSUBMISSION_CHECK_VIN_UPDATE_STATE]: {
      statusCheckVin: AdSlice["statusCheckVin"];
      isEdit?: boolean;
      typed?: AdData;
    };
    [ADSUBMISSION_UPDATE_STEP]: { step: AdWizardStep };
    [ADSUBMISSION_UPDATE_TYPE_DATA]: { isTypeAuto: boolean };
    /** What the server lacks of an ad. */
    [ADSUBMISSION_UPDATE_DATA_AD]: { car_id: Id; unsent: Unsent };
    /** Ads as the server has them. */
    [ADSUBMISSION_UPDATE_AD_IN_ADS]: { cars: AdSlice["cars"] };
    /** What is wrong with it. */
    [ADSUBMISSION_DESCRIPTION_NOT_VALID]: string[];
    [ADSUBMISSION_DESCRIPTION_VALID]: undefined;
    [ADSUBMISSION_SET_CAR_EDIT_FIELDS]: { id: Id; fields: string[] };
    /** Without an id the ad in the wizard is done. */
    [ADSUBMISSION_FINISH]: { car_id?: Id } | undefined;
    [ADSUBMISSION_SAVE_AD_SUCCESS]: undefined;
    [ADSUBMISSION_SAVE_AD]: undefined;
    [ADSUBMISSION_PUBLISH_SUCCESS]: { isEdit: boolean; car_id?: Id };
    [ADSUBMISSION_INIT]: undefined;
    [ADSUBMISSION_UPDATE_OPEN_CAR]: { openCar: OpenCar };
  }
}

declare module "@/store/types" {
  interface RootState {
    ad: AdSlice;
  }
}

/** A photo of the ad; one that was picked here and hasn't arrived is still a file on this device. */
export type AdPhoto = NonNullable<AdCarData["images"]>[number] & { file?: MediaFile };
type Sides = { [side in "front" | "back"]?: { urls?: { url_original?: string }; file?: MediaFile } };

/** The car of an ad as the wizard keeps it. */
export interface AdData extends Omit<AdCarData, "images" | "documents"> {
  images?: AdPhoto[];
  documents?: { [document in "driver_license" | "sts" | "pts"]?: Sides };
  /** The number that was checked, without spaces, and as the plate shows it. */
  regNumber?: string;
  regNumberMask?: string;
}

/** What the owner of an ad has entered in one of its fields. */
export interface Entry {
  /** What the field held before, and what it holds now; nothing once it was cleared. */
  base?: unknown;
  value?: unknown;
  /** When it was entered, and later when it first arrived, in milliseconds since the epoch by the server's clock. */
  at: number;
  /** A save from elsewhere that is older than this may have overwritten it. */
  until?: number;
  /** The ad is with the moderators: they are to see it, too. */
  isForReview?: boolean;
  /** The server has refused it: it goes out again only when its owner says so. */
  isRefused?: boolean;
}
export type Entries = { [Name in keyof AdData]?: Entry };

/** What the server may lack of an ad, in the layers of `entries.ts`. */
export interface Unsent {
  saved?: Entries[];
  sent?: Entries;
  confirmed?: Entries;
  draft?: Entries;
}

/** An own ad or its draft; an empty record stands for no ad. */
export interface AdCar {
  car_id?: number;
  data?: AdData;
  moderation_status?: string;
  last_review_result?: string;
  last_review_comments_count?: number | string;
  /** Remarks of the moderator by field. */
  review_data?: Record<string, unknown>;
  is_published?: boolean;
  updated_at?: string;
  created_at?: string;
  /** Milliseconds by which ads are sorted, and the place in the list as it was loaded. */
  idTime?: number;
  order?: number;
  draft_prefilled?: boolean;
  validate?: { description?: string[] };
  [field: string]: unknown;
}

/** How far a new ad has come. */
export type AdWizardStep = "" | "vin" | "data" | "option" | "city" | "price" | "photo" | "description" | "preview";

/** What the server is told as the last step. */
export type AdLastStep = "data" | "options" | "city" | "price" | "photo" | "description" | "preview";

/** What came of checking a car's number. */
export type CreateDraftStatus =
  "noData" | "success" | "wrongNumber" | "limitRequest" | "vinExist" | "tokenValidError" | "avtoExist";

export interface AdSlice {
  cars: Record<string, AdCar>;
  /** By the id of the ad. */
  unsent: Record<string, Unsent>;
  total_count: number;
  /** The wizard works on `targetEditAd`, not on the draft in `targetInfoAd`. Both are as the server has them. */
  isEdit: boolean;
  isTypeAuto: boolean;
  targetEditAd: AdCar;
  statusCheckVin: CreateDraftStatus | "none";
  targetInfoAd: AdCar;
  step: AdWizardStep;
  carsEditField: Record<string, { status: string; fields: string[] }>;
}
