import { I } from "../I";

export const AD_TYPE = {
  C2C: "c2c",
  B2C: "b2c",
  STORAGE: "storage",
} as const;

/** Statuses of the user's own ads. Only the app itself uses them, so the odd value of REJECTED does no harm. */
export const AD_STATUS_TYPE = {
  PUBLISHED: "published",
  REJECTED: "approved",
  UNPUBLISHED: "unpublished",
  INPROGRESS: "inprogress",
  DRAFT: "draft",
  BLOCKED: "blocked",
} as const;

/** The service widgets of the car's card and the requests they send. */
export const CAR_INFO_BTN_TYPE = {
  VIN: "Vin",
  INSPECTION: "Inspection",
  DELIVERY: "Delivery",
  CREDIT: "Credit",
  TRADE_IN: "TradeIn",
  SECURE_TRANSACTION: "Safedeal",
  KASCO: "Km_kasko",
  VELORA_CAR_GET_REPORT_PROMO: "GetReportPromo",
  VELORA_CAR_GET_REPORT_VIN: "GetReportVin",
  VELORA_CAR_GET_REPORT_INSPECT: "GetReportInspect",
} as const;

export const LABEL_TYPE = {
  TAG: "TAG",
  BADGE: "BADGE",
} as const;

/** Places of a row in the price breakdown. */
export const PRICE_TYPE = {
  HEADER: "header",
  NORMAL: "normal",
  FOOTER: "footer",
} as const;

/** Where a story's button opens its link. */
export const STORY_BTN_TYPE = {
  WEBVIEW: "webview",
  BROWSER: "browser",
  DEEPLINK: "deeplink",
} as const;

export const CreditStatus = {
  none: "none",
  created: "created",
  approved: "approved",
  refused: "refused",
  confirmed: "confirmed",
} as const;

export const CreditType = {
  POS: "POS",
  FINARA: "FINARA",
  POSTZALOG: "POSTZALOG",
} as const;

/** Roubles a month while the user has entered nothing. */
export const DEFAULT_MAX_MONTHLY_PAYMENT = 22000;

/** The choice of region while none is chosen. */
export const REGIONS_CONSTANTS = "Вся Россия";

/** Both id and title of the delivery to a city that is not listed. */
export const REGION_DELIVERY = "Другой город";

/** Search radii in kilometres. */
export const geoRadiusList = [0, 50, 100, 200, 500].map((radius) => ({
  id: radius,
  text: I.text(`${radius}км`),
  value: { value: radius, unit: "km" },
  code: `${radius}км`,
}));

/** 200 km. */
export const defaultGeoRadius = geoRadiusList[3];
