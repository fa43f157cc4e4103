import { processColor } from "react-native";
import { isNullable, isObject } from "@/library/Utils/guards";
import { HistoryItem } from "@/library/Utils/historyItem";
import {
  anything,
  fields,
  flag,
  id,
  list,
  map,
  number,
  type Of,
  or,
  record,
  type Shape,
  text,
} from "@/library/Utils/shapes";
import { transformAutoVideo } from "./transform";

/**
 * Records that the servers send to several features: each is the shape that lets answers in, and the type that its
 * readers have. A feature that reads another field adds it here. A record is dropped when one of the first fields is
 * missing: let those be only what it is useless without.
 */
export type Id = Of<typeof id>;

export const NamedItem = record({ id: number, name: text });
export type NamedItem = Of<typeof NamedItem>;

/** A colour as styles take it. Editors forget its "#". */
export const Color: Shape<string> = (value) => {
  const name = text(value)?.trim();
  return [name, `#${name}`].find((color) => typeof processColor(color) === "number");
};

/** The mark of what is an advertisement. */
export const Advertisement = record({}, { text });
export const Picture = record({}, { url: text });

export const ImageUrls = record({}, { url_original: text, url_preview: text });
export type ImageUrls = Of<typeof ImageUrls>;

const CarDocument = record({ is_verified: or(flag, false) }, { front: anything, back: anything });
export const CarDocuments = record({}, { driver_license: CarDocument, pts: CarDocument, sts: CarDocument });
const CarPhoto = record({ urls: ImageUrls }, { uuid: text });

/** An offer. The server leaves out what it doesn't know. */
export const Car = record(
  { id: number, uuid: text, videos: or(list(transformAutoVideo), []) },
  {
    title: text,
    brand: text,
    model: text,
    modification: text,
    model_id: number,
    folder: record({}, { name: text, generation_name: text }),
    year: number,
    is_new: flag,
    mileage: number,
    price: number,
    prices: record({}, { calculated: record({ value: number }, { prefix: text }), discounts: fields }),
    loan_offer: record({}, { min_monthly_payment: number }),
    loan_offers: list(record({}, { interest_rate: number, credit_offer_id: id })),
    body_type: text,
    color: text,
    transmission: text,
    transmission_code: text,
    transmission_drive: text,
    engine_type: text,
    engine_power: number,
    engine_capacity: number,
    pts_type: text,
    condition: text,
    wheel: text,
    door_count: number,
    seat_count: number,
    owners_count: number,
    complectation_name: text,
    vin: text,
    body_number: text,
    city: text,
    city_id: number,
    region: text,
    geo_distance: record({ value: number }),
    availability_code: text,
    contact_type: text,
    partner_name: text,
    legal_entity: record({}, { legal_info: text, delivery_info: text, contact: record({}, { phone: text }) }),
    is_published: flag,
    is_velora_car: flag,
    is_rental_car: flag,
    labels: list(record({ code: text })),
    images: list(CarPhoto),
    documents: CarDocuments,
    diagnostic_cards: list(record({ url: text })),
    vin_reports: list(record({ url: text })),
    options: list(record({ group_name: or(text, ""), values: list(text) })),
    tradein: record(
      {},
      {
        title: text,
        description: text,
        discount: record({}, { to: number }),
        tooltip: text,
        badge_color: record({}, { background_color: Color, text_color: Color }),
      },
    ),
    updated_at: text,
    description: text,
  },
);
export type Car = Of<typeof Car>;

/** The search filter as the servers read it. */
export type ServerFilter = Record<string, unknown>;

export const CarSelection = record({
  filter: record(
    { name: or(text, ""), label: or(text, ""), event_name: or(text, "") },
    { id, enable_open_all: flag, promo_modal: text, filter: fields },
  ),
  cars: or(record({ total: or(number, 0), results: or(list(Car), []) }), { total: 0, results: [] }),
});
export type CarSelection = Of<typeof CarSelection>;

const Coordinates = record({}, { lon: number, lat: number });
/** A user's city. Earlier versions have stored where it lies as a text. */
export const UserCity = record(
  {},
  {
    id,
    regionId: id,
    name: text,
    geo(value: unknown) {
      if (typeof value !== "string") return Coordinates(value);
      const [lat, lon] = value.split(",").map(Number);
      return Coordinates({ lon, lat });
    },
  },
);
export type UserCity = Of<typeof UserCity>;

export const SearchSubscription = record(
  { id },
  {
    title: text,
    notify_type: text,
    search_filter: fields,
    unread_count: number,
    updated_at: text,
    last_seen_at: text,
  },
);
export type SearchSubscription = Of<typeof SearchSubscription>;

/** The bot that leads a chat. */
export const BotInfo = record(
  {},
  { context_name: text, is_running: flag, can_be_restarted: flag, client_can_not_write: flag },
);
export type BotInfo = Of<typeof BotInfo>;

export const Channel = record(
  {
    key: or(text, ""),
    /** base64 of a JSON text. */
    meta: or(text, ""),
    messages: or(list(record({ payload: text })), []),
    seq: or(number, 0),
  },
  {
    last_message: HistoryItem,
    /** How far the user has read, and how far the other side. */
    seqread: number,
    employee_seq: record({}, { seq_read: number }),
    unread: number,
    bot_info: BotInfo,
    is_pinned: flag,
    weight: number,
  },
);
export type Channel = Of<typeof Channel>;

export const Story = record(
  { id },
  {
    alias: text,
    label: text,
    isActiveApp: flag,
    image: Picture,
    sort: number,
    /** The flag that has to be on. */
    remoteConfig: text,
    revision: number,
    appShowOnStartup: flag,
    advertisement: Advertisement,
  },
);
export type Story = Of<typeof Story>;

export const StorySlide = record(
  {},
  {
    id,
    title: text,
    background: Picture,
    description: text,
    url: text,
    isApp: flag,
    btn_target: text,
    btn_text: text,
    analytics_event: text,
    advertisement: Advertisement,
  },
);
export type StorySlide = Of<typeof StorySlide>;

/** What each fact may be. Rules that can't be read must not open a place to everybody. */
const Rules: Shape<Record<string, string[]>> = (value) => (isNullable(value) ? {} : map(or(list(text), []))(value));

export const ContentBanner = record(
  {},
  {
    // It goes by its alias, or else by its id.
    id,
    alias: text,
    /** The flyers that are closed together. */
    group: text,
    /** "nextRun": a closed one comes back at the next start. */
    closeRule: text,
    remoteConfig: text,
    image: list(Picture),
    place: list(record({ name: text, logic: Rules }, { link: text, isClose: flag, position: number })),
    type: text,
    weight: number,
    colors: list(Color),
    titleColor: Color,
    mainTextColor: Color,
    btnColor: Color,
    btnTextColor: Color,
    closeColor: Color,
    title: text,
    mainText: text,
    btnText: text,
    toolTip: record({}, { text, link: text }),
    advertisement: Advertisement,
  },
);
export type ContentBanner = Of<typeof ContentBanner>;

/** What a page is made of, as the content service describes it. */
const block = { value: anything, groupValue: fields };

export const Popup = record({}, { id, alias: text, serviceName: text, blocks: list(record({ type: text }, block)) });
export type Popup = Of<typeof Popup>;

export const PromoModal = record(
  {},
  {
    id,
    alias: text,
    /** The oldest version of the app that can show it. */
    appVersion: text,
    isActiveApp: flag,
    /** The flag that has to be on. */
    remoteConfig: text,
    blocks: list(record({ type: text, group: or(text, "") }, { ...block, isApp: flag, isWeb: flag })),
  },
);
export type PromoModal = Of<typeof PromoModal>;

export const ContentConstant = record({ alias: text }, { id, label: text, value: anything });
export type ContentConstant = Of<typeof ContentConstant>;

/** The signed-in user. */
export const User = record(
  { id },
  {
    given_name: text,
    family_name: text,
    middle_name: text,
    phone_number: text,
    email: text,
    /** Only accounts of the identity service have one. */
    kavo_id_hash: text,
    phones: list(record({ phone: text, source: or(number, 0) })),
  },
);
export type User = Of<typeof User>;

const Coded = record({}, { code: text, name: text });
const years = { start_year: number, end_year: number };
const Side = record({}, { urls: record({}, { url_original: text }) });
const Sides = record({}, { front: Side, back: Side });

const named = { id: number, name: text };

/** The equipment of an own ad; some answers hold the groups by their ids. */
const OptionGroups = (value: unknown) =>
  list(
    record({ id: or(number, 0), name: or(text, "") }, { options: list(record({ id: number, name: or(text, "") })) }),
  )(isObject(value) ? Object.values(value) : value);

/** Some answers write the addresses of an ad's photos in their own way. */
const AdPhotoUrls: Shape<ImageUrls> = (value) => {
  const { urlPreview, urlOriginal, ...urls } = record({}, { urlPreview: text, urlOriginal: text })(value) ?? {};
  return ImageUrls(urlPreview || urlOriginal ? { url_preview: urlPreview, url_original: urlOriginal, ...urls } : value);
};

/** What the seller says of his car. It is saved as a whole: what was dropped here would be lost. */
export const AdCarData = record(
  {},
  {
    /** Of the car's offer on the market. */
    uuid: text,
    brand: record({}, named),
    model: record({}, { ...named, ...years }),
    /** The generation; empty for all of them. */
    folder: record({}, { ...named, generation_name: text, ...years }),
    /** The generation as the card of the car shows it. */
    modification: record({}, { ...named, ...years }),
    year: number,
    body: Coded,
    engine_type: Coded,
    /** Cubic centimetres. */
    engine_capacity: number,
    engine_power: number,
    transmission: Coded,
    transmission_drive: Coded,
    wheel: Coded,
    color: Coded,
    mileage: number,
    owners_count: number,
    pts_type: Coded,
    seat_count: number,
    door_count: number,
    condition: Coded,
    price: number,
    description: text,
    /** For the moderator. */
    message: text,
    city: record({}, named),
    option_groups: OptionGroups,
    images: list(record({ urls: or(AdPhotoUrls, {}) }, { uuid: text, filename: text })),
    documents: record({}, { driver_license: Sides, sts: Sides, pts: Sides }),
    vin: text,
    body_number: text,
    reg_number: text,
    complectation_name: text,
  },
);
export type AdCarData = Of<typeof AdCarData>;

const ownCar = {
  data: AdCarData,
  is_published: flag,
  updated_at: text,
  last_review: record({}, { data: anything }),
  moderation_status: text,
  last_review_result: text,
  last_review_comments_count: number,
};
export const OwnCar = record({ car_id: number }, ownCar);
/** The same without its number, which was asked for. */
export const OwnCarBody = record({}, { ...ownCar, client_id: id });
export type OwnCar = Of<typeof OwnCar>;

/** Its reader tells null from what is missing, so it stays as it came. */
const History: Shape<object> = (value) => (isObject(value) ? value : undefined);
/** `created_at` is a text or milliseconds. */
const history = { created_at: id, status: text, car: anything };
export const CarReport = record({ id }, { ...history, report: History });
export type CarReport = Of<typeof CarReport>;
/** The same without its number, which was asked for. One that is still being made may have nothing to tell yet. */
export const CarReportBody: Shape<Omit<CarReport, "id"> & { report: object }> = (value) => {
  const { report, ...about } = record({}, { ...history, report: History })(value) ?? {};
  const isMade = (about.status ?? "success") === "success";
  return report || !isMade ? { ...about, report: report ?? {} } : undefined;
};

/** An application for a loan at one of the banks. */
export const CreditRequest = record(
  {},
  {
    status: text,
    updatedAt: text,
    // Servers write either.
    carUuid: text,
    carUid: text,
    carTitle: text,
    amount: number,
    amountApproved: number,
    sumInsured: number,
    downPayment: number,
  },
);
export type CreditRequest = Of<typeof CreditRequest>;

/** A movement of money on the user's account; what he has spent is below zero. */
export const WalletTransaction = record({ id }, { createdAt: text, description: text, amount: number });
export type WalletTransaction = Of<typeof WalletTransaction>;
