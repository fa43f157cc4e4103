import { webHost } from "@/platform/productSettings";
import { I } from "../I";

/** How the user is signed in, if at all. */
export const LOGIN_TYPE = {
  NONE: "none",
  KAVO_ID: "kavo_id",
  PHONE: "phone",
} as const;

export type LoginType = (typeof LOGIN_TYPE)[keyof typeof LOGIN_TYPE];

/** Orders of the listing by their number. */
export const SORT_TYPE = {
  0: { sort_by: "", sort_asc: false, title: I.text("По умолчанию") },
  1: { sort_by: "price", sort_asc: true, title: I.text("Сначала дешёвые") },
  2: { sort_by: "price", sort_asc: false, title: I.text("Сначала дорогие") },
  3: { sort_by: "year", sort_asc: false, title: I.text("По году выпуска") },
  4: { sort_by: "mileage", sort_asc: true, title: I.text("По пробегу") },
  5: { sort_by: "updated_at", sort_asc: false, title: I.text("По дате") },
};

/** Legal pages of the product's web site. */
export const REMOTE_RESOURCE = {
  policy: `https://${webHost}/privacy-policy`,
  policyDisclosure: `https://${webHost}/disclosure-policy`,
  termsOfUse: `https://${webHost}/terms`,
  partners: `https://${webHost}/partners`,
  recommendationTechnologies: `https://${webHost}/recommend-info`,
};
