import type { Car } from "./data/cars";
import { ownersRange } from "./data/dictionaries";
import { documentsOf } from "./data/documents";
import { distanceKm, findCity } from "./data/regions";
import { flag, id, list, number, oneOf, optional, shaped, shapedAtLeast, text } from "./input";

const distance = shaped({ value: number, unit: oneOf("km") });
const ids = optional(list(number));
const texts = optional(list(text));
const amount = optional(number);
const choice = optional(flag);

const catalogEntry = shaped({
  brand_id: number,
  model_id: ids,
  folder_id: ids,
  mode: optional(oneOf("include", "exclude")),
});

/** The search filter: a key that is absent, 0, empty or an empty list sets no restriction. */
const keys = {
  catalog: optional(list(catalogEntry)),
  region_id: ids,
  city_id: ids,
  geo_distance: optional(distance),
  geo_distance_from: optional(distance),
  price_from: amount,
  price_to: amount,
  year_from: amount,
  year_to: amount,
  mileage_from: amount,
  mileage_to: amount,
  engine_power_from: amount,
  engine_power_to: amount,
  engine_capacity_from: amount,
  engine_capacity_to: amount,
  is_new: choice,
  transmission_code: texts,
  transmission_drive_code: texts,
  engine_type_code: texts,
  body_type_code: texts,
  color_code: texts,
  option_ids: optional(list(id)),
  wheel_code: optional(text),
  contact_type: optional(text),
  owners_count_type: optional(text),
  domestic: choice,
  max_monthly_payment: amount,
  is_velora_car: choice,
  has_video: choice,
  no_mileage_in_russia: choice,
  has_warranty: choice,
  label_code: texts,
  id: ids,
  uuid: texts,
  partner_name: optional(text),
  published_only: choice,
  use_calculated_price: choice,
};
/** The app hands on whatever else a link has in its query. */
export const filterRule = shapedAtLeast(keys);
/** As lists and saved searches take it. */
export const pricedFilterRule = shapedAtLeast({ ...keys, use_calculated_price: flag });

export type Filter = typeof filterRule extends (value: unknown) => value is infer F ? F : never;
type Test = (car: Car) => boolean;

const has = (values: readonly (number | string)[], value: number | string) =>
  values.some((each) => String(each) === String(value));

function within(value: number, from = 0, to = 0): boolean {
  return (!from || value >= from) && (!to || value <= to);
}

function shownPrice(car: Car, { use_calculated_price }: Filter): number {
  return use_calculated_price ? car.prices.calculated.value : car.price;
}

function matchesCatalog(car: Car, catalog: NonNullable<Filter["catalog"]>): boolean {
  const named = (mode: string) =>
    catalog
      .filter((entry) => (entry.mode ?? "include") === mode)
      .map(
        ({ brand_id, model_id = [], folder_id = [] }) =>
          has([brand_id], car.brand_id) &&
          (model_id.length === 0 || has(model_id, car.model_id)) &&
          (folder_id.length === 0 || has(folder_id, car.folder_id)),
      );
  const included = named("include");
  return (included.length === 0 || included.includes(true)) && !named("exclude").includes(true);
}

/** Kilometres from the one searched city; undefined in a search without a centre. */
function distanceFrom(filter: Filter, car: Car): number | undefined {
  const [centreId, ...others] = filter.city_id ?? [];
  const centre = others.length === 0 ? findCity(Number(centreId)) : undefined;
  const city = findCity(car.city_id);
  return centre && city && distanceKm(centre, city);
}

function matchesPlace(car: Car, filter: Filter): boolean {
  const { city_id = [], region_id = [], geo_distance, geo_distance_from } = filter;
  if (city_id.length === 0 && region_id.length === 0) return true;
  const away = distanceFrom(filter, car);
  if (away !== undefined && (geo_distance?.value || geo_distance_from?.value)) {
    const isNear = away <= (geo_distance?.value || Number.POSITIVE_INFINITY);
    return isNear && (!geo_distance_from?.value || away > geo_distance_from.value);
  }
  return has(city_id, car.city_id) || has(region_id, car.region_id);
}

function createTests(filter: Filter): Test[] {
  const { option_ids = [], label_code = [], owners_count_type, max_monthly_payment } = filter;
  const oneOfCodes = (codes: string[] | undefined, read: (car: Car) => string | undefined): Test =>
    codes?.length ? (car) => codes.includes(read(car) ?? "") : () => true;
  const same = (wanted: string | undefined, read: (car: Car) => string | undefined): Test =>
    wanted ? (car) => read(car) === wanted : () => true;
  const wanted = (switchedOn: boolean | undefined, read: (car: Car) => boolean): Test =>
    switchedOn ? read : () => true;

  return [
    (car) => !filter.catalog || matchesCatalog(car, filter.catalog),
    (car) => matchesPlace(car, filter),
    (car) => within(shownPrice(car, filter), filter.price_from, filter.price_to),
    (car) => within(car.year, filter.year_from, filter.year_to),
    (car) => within(car.mileage, filter.mileage_from, filter.mileage_to),
    (car) => within(car.engine_power, filter.engine_power_from, filter.engine_power_to),
    (car) => within(car.engine_capacity, filter.engine_capacity_from, filter.engine_capacity_to),
    (car) => filter.is_new === undefined || car.is_new === filter.is_new,
    (car) => filter.domestic === undefined || car.domestic === filter.domestic,
    (car) => !max_monthly_payment || car.loan_offer.min_monthly_payment <= max_monthly_payment,
    oneOfCodes(filter.transmission_code, (car) => car.transmission_code),
    oneOfCodes(filter.transmission_drive_code, (car) => car.transmission_drive_code),
    oneOfCodes(filter.engine_type_code, (car) => car.engine_type_code),
    oneOfCodes(filter.body_type_code, (car) => car.body_type_code),
    oneOfCodes(filter.color_code, (car) => car.color_code),
    oneOfCodes(filter.uuid, (car) => car.uuid),
    same(filter.wheel_code, (car) => car.wheel_code),
    same(filter.contact_type, (car) => car.contact_type),
    same(filter.partner_name, (car) => car.partner_name),
    wanted(filter.is_velora_car, (car) => car.is_velora_car),
    wanted(filter.has_video, (car) => car.videos.length > 0),
    wanted(filter.has_warranty, (car) => car.has_warranty),
    wanted(filter.no_mileage_in_russia, (car) => car.no_mileage_in_russia),
    wanted(filter.published_only !== false, (car) => car.is_published),
    (car) => !filter.id?.length || has(filter.id, car.id),
    (car) => option_ids.every((option) => car.options.some((group) => has(group.ids, option))),
    (car) => label_code.length === 0 || car.labels.some(({ code }) => label_code.includes(code)),
    (car) => {
      const [from, to] = ownersRange[owners_count_type ?? ""] ?? [0, Number.POSITIVE_INFINITY];
      return (car.owners_count ?? 0) >= from && (car.owners_count ?? 0) <= to;
    },
  ];
}

export function findCars(cars: readonly Car[], filter: Filter = {}): Car[] {
  const tests = createTests(filter);
  return cars.filter((car) => tests.every((test) => test(car)));
}

const SORTS: Record<string, (car: Car, filter: Filter) => number> = {
  price: shownPrice,
  year: (car) => car.year,
  mileage: (car) => car.mileage,
  updated_at: (car) => Date.parse(car.updated_at),
};

/** Orders by the key asked for; without one the freshest offers come first. */
export function sortCars(cars: Car[], filter: Filter, sortBy = "updated_at", ascending = false): Car[] {
  const read = SORTS[sortBy] ?? ((car: Car) => Date.parse(car.updated_at));
  const sign = ascending ? 1 : -1;
  return cars
    .map((car) => ({ car, key: read(car, filter) }))
    .sort((left, right) => sign * (left.key - right.key) || left.car.id - right.car.id)
    .map(({ car }) => car);
}

/** The offer as the servers tell it. In a search around a city that includes how far away the car stands. */
export function presentCar(car: Car, filter: Filter = {}) {
  const away = filter.geo_distance?.value ? distanceFrom(filter, car) : undefined;
  const { calculated, ...discounts } = car.prices;
  const isFromMaker = car.availability_code === "IN_STOCK_MANUFACTURER";
  return {
    id: car.id,
    uuid: car.uuid,
    // Others are named by their brand, model and generation.
    title: car.id % 9 > 0 ? car.title : undefined,
    brand: car.brand,
    model: car.model,
    modification: car.modification,
    model_id: car.model_id,
    folder: car.folder,
    year: car.year,
    is_new: car.is_new,
    mileage: car.mileage,
    price: car.price,
    // Without a discount the price says it all.
    prices:
      "full" in discounts || isFromMaker || car.id % 2 > 0
        ? { calculated: { ...calculated, prefix: isFromMaker ? "от" : undefined }, ...discounts }
        : undefined,
    loan_offer: car.loan_offer,
    loan_offers: car.loan_offers,
    body_type: car.body_type,
    color: car.color,
    transmission: car.transmission,
    transmission_code: car.transmission_code,
    transmission_drive: car.transmission_drive,
    engine_type: car.engine_type,
    engine_power: car.engine_power,
    engine_capacity: car.engine_capacity,
    pts_type: car.pts_type,
    condition: car.condition,
    wheel: car.wheel,
    door_count: car.door_count,
    seat_count: car.seat_count,
    owners_count: car.owners_count,
    complectation_name: car.complectation_name,
    ...(car.id % 50 > 0 ? { vin: car.vin } : { body_number: `${car.vin.slice(0, 5)}-${car.vin.slice(-7)}` }),
    // A city that is a region of its own is sometimes told as such.
    city: car.city === car.region && car.id % 2 > 0 ? "" : car.city,
    city_id: car.city_id,
    region: car.region,
    geo_distance: away ? { value: away } : undefined,
    availability_code: car.availability_code,
    contact_type: car.contact_type,
    partner_name: car.partner_name,
    legal_entity: car.legal_entity,
    is_published: car.is_published,
    is_velora_car: car.is_velora_car,
    is_rental_car: car.is_rental_car,
    labels: car.labels.length > 0 ? car.labels : undefined,
    images: car.images,
    videos: car.videos.length > 0 ? car.videos : undefined,
    documents: car.documents,
    ...documentsOf(car),
    options: car.options.map(({ group_name, values }) => ({ group_name, values })),
    tradein: car.tradein,
    updated_at: car.updated_at,
    description: car.description,
  };
}
