import type { Car, CarSelection, CreditRequest, Id, UserCity } from "@/api/records";

interface SmsCodeState {
  stateAuth: string;
  sessionId: string;
  /** Milliseconds since the epoch. */
  allowNextSendTimestamp: number | null;
  /** Too many codes were asked for: for a while no other is sent. */
  blocked: boolean;
  /** Too many wrong ones were entered: the last code is no longer good. */
  codeBlocked: boolean;
  phoneNumber?: string;
  /** By phone number: when a new code may be asked for. */
  phoneNumberMapping: Record<string, number | null>;
  /** By phone number: the session that its last code belongs to. */
  sessions?: Record<string, Pick<SmsCodeState, "stateAuth" | "sessionId">>;
}

/** What is new of the login by phone; the rest stays. */
export interface SmsCodeNews
  extends Partial<Omit<SmsCodeState, "allowNextSendTimestamp" | "phoneNumberMapping" | "sessions">> {
  /** Seconds. */
  nextAttemptIn?: number;
}

export interface AppSlice {
  isNetConnected: boolean;
  isConnectSocket: boolean;
  isLoaderConnectSocket: boolean;
  isShowOnboarding: boolean;
  safeArea: { isExist: boolean; height: number };
  isFirstRun: boolean;
  isShowInfoWelcomAd: boolean;
  infoDevice: Record<string, unknown>;
  infoRest: Record<string, number>;
  infoSocket: Record<string, number>;
  config: { settings?: number };
  dateFirstOpen: number;
  tutorials: Record<string, boolean>;
  pollsCompleted: Record<string, boolean>;
  deltaTimeServer: number;
  smsCode: SmsCodeState;
  isAppFocused?: boolean;
}

interface RegionFilter {
  region_id: (number | string)[];
  city_id: (number | string)[];
}

/** An entry of the list of search radii. */
interface GeoRadius {
  id: number;
  text: string;
  value: { value: number; unit: string };
  code: string;
}

export interface RegionChoice {
  regionFilter: RegionFilter;
  radius?: GeoRadius | null;
}

/** Something to look for, as the server proposes it. */
export interface SuggestHint {
  title: string;
  brand_id?: number;
  model_id?: number;
  folder_id?: number;
  /** Of the cars that fit. */
  cars_count?: number;
}

interface RecentHint extends SuggestHint {
  /** Milliseconds since the epoch. */
  timeAdding?: number;
}

export interface OptionsSlice {
  targetCityTariffs?: number | string;
  /** By title. */
  recentHints: Record<string, RecentHint>;
  idSortType: string;
  sortType: { sort_by: string; sort_asc: boolean };
  optionsReport: { isShow: boolean; lastDate: number; rating: number };
  optionsForceUpdate: { lastDate: number };
  isAuth: boolean;
  permission: { isShowedSystemAlertAboutNotify: boolean; [flag: string]: boolean | undefined };
  automaticUserLocation?: UserCity;
  currentUserLocation?: UserCity;
  regionFilter: RegionFilter;
  /** null when a region was set without one. */
  radius?: GeoRadius | null;
  hasSelectRegion: boolean;
}

/** The signed-in user as the server knows him. */
export interface UserRecord {
  id?: number | string;
  given_name?: string;
  family_name?: string;
  middle_name?: string;
  phone_number?: string;
  email?: string | null;
  /** Only accounts of the identity service have one. */
  kavo_id_hash?: string;
  phones?: { phone: string; source: number }[];
  [field: string]: unknown;
}

export interface UserSlice extends UserRecord {
  sessionId: string;
  stateUser: string;
  nonce: string;
  /** By the login that was begun, he proves that the account of his phone number is his. */
  isConfirming?: boolean;
  accountsMergingMode: boolean;
  /** The latest credit request by the key of its bank. */
  creditStatuses: Record<string, CreditRequest>;
  creditPotential: { status?: string; expiredDate?: string };
  creditLimitPotential: {
    decision?: string;
    amount?: number;
    creditMax?: number;
    level?: string;
    loanRate?: number;
  };
  settings?: { isMarketingActivityAllowed?: boolean; [setting: string]: unknown };
}

/** What a user had entered when the server ended his login, in the slices that it belongs to. */
export interface LeftSlice {
  /** Whose it is. */
  id?: Id;
  slices: { [slice in string]?: Record<string, unknown> };
}

export interface Region {
  id: number | string;
  name: string;
  sortId: number;
  cities: { id: number | string; name: string; regionId?: number | string }[];
  [field: string]: unknown;
}

export interface City {
  id: number | string;
  name: string;
  sortId: number;
  regionId: number | string;
  [field: string]: unknown;
}

export interface DictionariesGeoSlice {
  regions: Record<string, Region>;
  cities: Record<string, City>;
}

/** What the server says of a colour, a kind of body and the like. */
export interface DictionaryRecord {
  id?: number | string;
  name?: string;
  code?: string;
  [field: string]: unknown;
}
export type Dictionary = Record<string, DictionaryRecord>;

/** A brand, a model or a generation. */
export interface CatalogueRecord extends DictionaryRecord {
  cars_count?: number;
  /** Of a model or a generation. */
  brand_id?: string;
  /** Of a generation. */
  model_id?: string;
  startYear?: number | null;
  endYear?: number | null;
  image?: string;
}
export type Catalogue = Record<string, CatalogueRecord>;

export interface SupportConstant {
  id?: number | string;
  alias: string;
  label?: string;
  value: Record<string, unknown>;
}

export interface UnpublishReason {
  id: number | string;
  code: string;
  name: string;
}

export interface AdFieldValues {
  transmissions?: Dictionary;
  engineTypes?: Dictionary;
  ptsTypes?: Dictionary;
  steeringWheels?: Dictionary;
  transmissionDrives?: Dictionary;
  colors?: Dictionary;
  bodyTypes?: Dictionary;
  conditionsTypes?: Dictionary;
  options?: Dictionary;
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

/** A city that an ad can be sold in. */
interface CatalogCity {
  id: number;
  /** With its region where there is another of this name. */
  name: string;
  /** The heaviest comes first. */
  weight: number;
}

export interface DictionariesSlice {
  /** A brand whose models the ad form has loaded carries `isLoad`. */
  brands: Catalogue;
  models: Catalogue;
  generations: Catalogue;
  /** By alias; empty until the server has answered, so every reader has a value of its own to fall back on. */
  constantsSupport: Record<string, SupportConstant>;
  labelsTypes: Dictionary;
  partnersNames: Record<string, unknown>;
  catalogCities: Record<string, CatalogCity>;
  bodyTypes: Dictionary;
  colors: Dictionary;
  transmissions: Dictionary;
  steeringWheels: Dictionary;
  ptsTypes: Dictionary;
  transmissionDrives: Dictionary;
  engineTypes: Dictionary;
  conditionsTypes?: Dictionary;
  contactTypes?: Dictionary;
  ownerCountTypes?: Dictionary;
  options: Dictionary;
  adsubmissionFieldValues: AdFieldValues;
  unpublishReasons: UnpublishReason[];
  shelfItems: ShelfItem[];
  tesla: Record<string, unknown>;
  chery: Record<string, unknown>;
  compilations: CarSelection[];
  /** What users agree to when they pay. undefined until the server has answered. */
  legalTexts?: LegalText[];
}

interface LegalText {
  /** What it belongs to: "payment-details-" and the alias of a service. */
  pageAlias: string;
  legalText?: string;
}

/** An offer as a list keeps it. */
export interface StoredCar extends Car {
  /** When it came, in milliseconds, plus its place in the answer: lists are in this order. */
  idTime?: number;
}
/** By uuid. */
export type CarMap = Record<string, StoredCar>;

export interface DeliveryTariff {
  from: number | string;
  to: number | string;
  from_name: string;
  to_name: string;
  days?: number | string;
  price?: number | string;
}

/** The car whose card is open; empty until it has come. */
export interface OpenCar extends Partial<StoredCar> {
  /** By the name of the city that it is brought to. */
  delivery?: Record<string, DeliveryTariff>;
  /** The user's own ad; what its moderation has come to follows. */
  isAd?: boolean;
  moderation_status?: string;
  last_review_result?: string;
  /** Remarks of the moderator by field; those on documents and photos lie deeper. */
  review_data?: Record<string, unknown>;
}
