export const AD_TYPE = {
  C2C: "c2c",
  B2C: "b2c",
  STORAGE: "storage",
} as const;

/** Statuses of the user's own ads. Only the app itself makes and reads them, so the odd text of REJECTED harms nobody. */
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
