/**
 * Records that the servers send to several features. Those that belong to one feature hold what every reader needs;
 * the feature adds its fields:
 *
 *     declare module "@/api/records" {
 *       interface Story { slides: Slide[] }
 *     }
 */
export type Id = number | string;

export interface NamedItem {
  id: number;
  name: string;
}

export interface ImageUrls {
  url_original: string;
  url_preview: string;
}

export interface CarVideo {
  type: string;
  data: { urlPreview?: string; urlOriginal?: string; videoId: string };
}

export interface CarPrices {
  calculated?: { value: number; prefix?: string };
  discounts?: Record<string, unknown>;
  [amount: string]: unknown;
}

export interface CarDocument {
  is_verified: boolean;
  front?: unknown;
  back?: unknown;
}

/** An offer. The server leaves out what it doesn't know. */
export interface Car {
  id: number;
  uuid: string;
  title?: string;
  brand?: string;
  model?: string;
  modification?: string;
  model_id?: number;
  folder?: { generation_name?: string };
  year?: number;
  is_new?: boolean;
  mileage?: number;
  price?: number;
  prices?: CarPrices | null;
  loan_offer?: { min_monthly_payment?: number } | null;
  loan_offers?: { interest_rate?: number }[];
  body_type?: string;
  color?: string;
  transmission?: string;
  transmission_code?: string;
  transmission_drive?: string;
  engine_type?: string;
  engine_power?: number;
  engine_capacity?: number;
  pts_type?: string;
  condition?: string;
  wheel?: string;
  door_count?: number;
  seat_count?: number;
  owners_count?: number | null;
  complectation_name?: string;
  vin?: string;
  body_number?: string;
  city?: string;
  city_id?: number;
  region?: string;
  geo_distance?: { value: number };
  availability_code?: string;
  contact_type?: string;
  partner_name?: string;
  legal_entity?: { legal_info?: string; delivery_info?: string; contact?: { phone?: string } } | null;
  is_published?: boolean;
  is_velora_car?: boolean;
  is_rental_car?: boolean;
  labels?: { code: string }[];
  images?: { uuid: string; urls: ImageUrls }[];
  videos: CarVideo[];
  documents?: Partial<Record<"driver_license" | "pts" | "sts", CarDocument>>;
  diagnostic_cards?: { url: string }[];
  vin_reports?: { url: string }[];
  options?: { group_name: string; values: string[] }[];
  tradein?: {
    title?: string;
    description?: string;
    discount?: { to?: number };
    tooltip?: string;
    badge_color?: { background_color?: string; text_color?: string };
  } | null;
  updated_at?: string;
  description?: string;
}

/** The search filter as the servers read it. */
export type ServerFilter = Record<string, unknown>;

export interface CarSelection {
  filter: {
    name: string;
    label: string;
    event_name: string;
    enable_open_all?: boolean;
    promo_modal?: string;
    filter: ServerFilter;
  };
  cars: { total: number; results: Car[] };
}

export type DictionaryItem = {
  id?: Id;
  code?: string;
  name?: string;
};

export interface SearchSubscription {
  id: number;
  title: string;
  notify_type: string;
  search_filter: ServerFilter;
  unread_count?: number;
  updated_at?: string;
}

export interface Channel {
  key: string;
  /** base64 of a JSON text. */
  meta: string;
  messages: { payload: string }[];
  last_message?: { id: Id; seq: number; payload: string };
  seq: number;
  seqread?: number;
  unread?: number;
  bot_info?: unknown;
  is_pinned?: boolean;
  weight?: number;
}

export interface Story {
  id: Id;
}
export interface StorySlide {
  id?: Id;
}
export interface ContentBanner {
  id: Id;
  alias?: string;
  /** The flyers that are closed together. */
  group?: string;
}
export interface Popup {
  id: Id;
  alias?: string;
  serviceName?: string;
  blocks?: object[];
}
export interface PromoModalBlock {
  type: string;
  value?: unknown;
  group: string;
  groupValue?: object;
  isApp?: boolean;
  isWeb?: boolean;
}
export interface PromoModal {
  id: Id;
  alias?: string;
  /** The oldest version of the app that can show it. */
  appVersion?: string;
  isActiveApp?: boolean;
  /** The flag that has to be on. */
  remoteConfig?: string;
  blocks?: PromoModalBlock[];
}
export interface ContentConstant {
  id: Id;
  alias: string;
  label?: string;
  value?: unknown;
}
export interface User {
  id: number;
}
export interface OwnCar {
  id?: number;
  is_published?: boolean;
  moderation_status?: string;
}
export interface CarReport {
  id: Id;
  created_at?: string;
  status?: string;
  report?: unknown;
  car?: unknown;
}
export interface CreditForm {
  formId?: Id;
}
export interface CreditRequest {
  status?: string;
}
