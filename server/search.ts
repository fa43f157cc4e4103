import type { Car } from "./data/cars";
import { ownersRange } from "./data/dictionaries";
import { distanceKm, findCity } from "./data/regions";
import { flag, id, list, number, oneOf, optional, shaped, shapedAtLeast, text } from "./input";

const distance = shaped({ value: number, unit: optional(text) });
const ids = optional(list(id));
const texts = optional(list(text));
const amount = optional(number);
const choice = optional(flag);

const catalogEntry = shaped({
  brand_id: id,
  model_id: ids,
  folder_id: ids,
  mode: optional(oneOf("include", "exclude")),
});

/** The search filter: a key that is absent, 0, empty or an empty list sets no restriction. */
export const filterRule = shapedAtLeast({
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
  option_ids: ids,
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
});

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
  const oneOfCodes = (codes: string[] | undefined, read: (car: Car) => string): Test =>
    codes?.length ? (car) => codes.includes(read(car)) : () => true;
  const same = (wanted: string | undefined, read: (car: Car) => string): Test =>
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

/** The offer as a list shows it: in a search around a city it tells how far away the car stands. */
export function presentCar(car: Car, filter: Filter = {}) {
  const away = filter.geo_distance?.value ? distanceFrom(filter, car) : undefined;
  return away ? { ...car, geo_distance: { value: away, unit: "km" } } : car;
}
