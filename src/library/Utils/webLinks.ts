import { readCatalogue, readIds } from "./catalogue";
import { isNullable } from "./guards";
import { clearObjectMutable } from "./objects";
import { flag, number, or, record, text } from "./shapes";

type Parameters = Record<string, unknown>;

const plain = (value: unknown): unknown => {
  if (typeof value !== "string") return value;
  const text = value.replace(/\s/g, "");
  return Number.isNaN(Number(text)) ? text : Number(text);
};
const listed = (value: unknown): unknown => (Array.isArray(value) ? value : [plain(value)]);
const distance = (value: unknown): unknown => (value ? { value } : plain(value));
/** A switch that is off restricts nothing. */
const whenSet = (value: unknown): unknown => (value ? plain(value) : undefined);

/** Search keys of the web site: what the servers call them, and how their values are read. */
const WEB_KEYS: [web: string, server: string, read: (value: unknown) => unknown][] = [
  ["isNew", "is_new", plain],
  ["priceFrom", "price_from", plain],
  ["priceTo", "price_to", plain],
  ["dateFrom", "year_from", plain],
  ["dateTo", "year_to", plain],
  ["transmissions", "transmission_code", listed],
  ["bodyTypes", "body_type_code", listed],
  ["steeringWheels", "wheel_code", plain],
  ["engineTypes", "engine_type_code", listed],
  ["transmissionDrives", "transmission_drive_code", listed],
  ["mileageFrom", "mileage_from", plain],
  ["mileageTo", "mileage_to", plain],
  ["isNoMileageInRussiaEnabled", "no_mileage_in_russia", plain],
  ["powerFrom", "engine_power_from", plain],
  ["powerTo", "engine_power_to", plain],
  ["colors", "color_code", listed],
  ["creditPriceFrom", "max_monthly_payment", plain],
  ["label_code", "label_code", listed],
  ["isWarrantySearchEnabled", "has_warranty", whenSet],
  ["isCreditSearchEnabled", "use_calculated_price", whenSet],
  ["geoDistance", "geo_distance", distance],
];

/** Turns the search keys of the web site into those of the servers. Others pass; the app has no cars for rent. */
export function convertWebParams(parameters: Parameters): Parameters {
  const { rental_car, rent_price_from, rent_price_to, ...filter } = parameters;
  for (const [web, server, read] of WEB_KEYS) {
    const value = isNullable(parameters[web]) ? undefined : read(parameters[web]);
    if (web !== server) delete filter[web];
    if (value !== undefined) filter[server] = value;
  }
  return filter;
}

const amount = (value: unknown) => {
  const read = number(value) ?? 0;
  return read > 0 ? read : undefined;
};
const numbers = (value: unknown) => readIds(value).flatMap((one) => number(one) ?? []);
const codes = (value: unknown) => readIds(value).map(String);
const Distance = record({ value: number, unit: or(text, "km") });
const each = <Kind>(keys: readonly string[], kind: Kind) => Object.fromEntries(keys.map((key) => [key, kind]));

const Search = record(
  {},
  {
    ...each(["price_from", "price_to", "year_from", "year_to", "mileage_from", "mileage_to"], amount),
    ...each(["engine_power_from", "engine_power_to", "engine_capacity_from", "engine_capacity_to"], amount),
    ...each(["max_monthly_payment"], amount),
    ...each(["city_id", "region_id", "option_ids", "id"], numbers),
    ...each(["transmission_code", "transmission_drive_code", "engine_type_code", "body_type_code"], codes),
    ...each(["color_code", "label_code", "uuid"], codes),
    ...each(["is_new", "no_mileage_in_russia", "has_warranty", "has_video", "domestic", "is_velora_car"], flag),
    ...each(["published_only", "use_calculated_price"], flag),
    ...each(["wheel_code", "contact_type", "owners_count_type", "partner_name"], text),
    ...each(["geo_distance", "geo_distance_from"], Distance),
  },
);

/** The servers refuse a whole search for one value of a wrong kind, so a link's search goes on without it. */
export function readSearch({ catalog, ...filter }: Parameters): Parameters {
  const entries = readCatalogue({ catalog }).flatMap((entry) => {
    if (entry.brand_id === undefined) return [];
    clearObjectMutable(entry);
    return [entry];
  });
  return { ...Search(filter), ...(Array.isArray(catalog) && { catalog: entries }) };
}

const NAME = "[a-z0-9_-]*";
/** Every part is a whole segment: in "/cars/volkswagen/new-beetle", "new" says nothing of the car's age. */
const SITE_PATH = new RegExp(
  `(?:/(?<city>${NAME}))?/cars(?![^/?#])(?:/(?<first>used|new)(?![^/?#]))?(?:/(?<brand>${NAME})(?![^/?#]))?` +
    `(?:/(?<second>used|new)(?![^/?#]))?(?:/(?<model>${NAME})(?![^/?#]))?(?:/(?<third>used|new)(?![^/?#]))?`,
);

interface SeoLink {
  /** Whether the path names anything to look for. */
  isSeo: boolean;
  city: string | null;
  brand: string | null;
  model: string | null;
  isNew: boolean | null;
}

/** Reads a search of the web site: "/moskva/cars/used/lada/vesta". Names are transliterated. */
export function getInfoSeoLink(link: string): SeoLink {
  const path = link.replace(/^[a-z][a-z0-9.+-]*:\/\/[^/]*/i, "");
  const { city, first, brand, second, model, third } = SITE_PATH.exec(path)?.groups ?? {};
  const age = first || second || third;
  const found = { city: city || null, brand: brand || null, model: model || null, isNew: age ? age === "new" : null };
  return { ...found, isSeo: Object.values(found).some((part) => part !== null) };
}
