import { integer, list, matching, number, optional, type Rule, shaped, text } from "../input";
import { Refusal } from "../refusal";
import type { Car } from "./cars";
import { brands } from "./catalogue";
import * as dictionaries from "./dictionaries";
import { loanOffers } from "./loans";
import { regions } from "./regions";

// The car of an ad in its three forms: as the app saves it, as the app reads it, and as the market offers it.

/** Not one on the device that sends it. */
const address = matching(/^(https?:\/)?\//);
const urls = shaped({ url_original: optional(address), url_preview: optional(address) });
const photo = shaped({ filename: optional(text), urls, uuid: optional(text), order: integer });
const side = optional(shaped({ urls: shaped({ url_original: address }) }));
const sides = optional(shaped({ front: side, back: side }));

/** The car of an ad as the app saves it: by ids and codes. */
export const carFields = {
  brand_id: optional(integer),
  model_id: optional(integer),
  folder_id: optional(integer),
  year: optional(integer),
  body_code: optional(text),
  engine_type_code: optional(text),
  engine_capacity: optional(number),
  engine_power: optional(integer),
  transmission_code: optional(text),
  transmission_drive_code: optional(text),
  wheel_code: optional(text),
  color_code: optional(text),
  mileage: optional(integer),
  owners_count: optional(integer),
  pts_type_code: optional(text),
  seat_count: optional(integer),
  door_count: optional(integer),
  condition_code: optional(text),
  price: optional(integer),
  description: optional(text),
  option_ids: optional(list(integer)),
  city_id: optional(integer),
  documents: optional(shaped({ driver_license: optional(shaped({ front: side })), sts: sides, pts: sides })),
  images: optional(list(photo)),
  message: optional(text),
};
const savedCar = shaped(carFields);
export type SavedCar = typeof savedCar extends Rule<infer T> ? T : never;

/** An ad as far as it tells of its car. */
export interface AdCar {
  car_id: number;
  uuid: string;
  /** What the number check was asked for; the others are "". */
  vin: string;
  plate: string;
  bodyNumber: string;
  trim: string;
  car: SavedCar;
  updated_at: string;
}

const models = brands.flatMap((brand) => brand.models);
const options = dictionaries.optionGroups.flatMap((group) => group.options.map((option) => ({ ...option, group })));
const cities = regions.flatMap((region) => region.cities.map((city) => ({ ...city, region })));

const findById = <T extends { id: number }>(entries: readonly T[], wanted: number | string | undefined) =>
  entries.find((entry) => entry.id === Number(wanted));
const findByCode = <T extends { code: string }>(entries: readonly T[], code: string | undefined) =>
  entries.find((entry) => entry.code === code);

/** Everything that the ids and codes of a saved car name. */
function lookUp(car: SavedCar) {
  const model = findById(models, car.model_id);
  const chosen = options.filter((option) => car.option_ids?.includes(option.id));
  return {
    brand: findById(brands, car.brand_id),
    model,
    folder: findById(model?.generations ?? [], car.folder_id),
    body: findByCode(dictionaries.bodyTypes, car.body_code),
    engine_type: findByCode(dictionaries.engineTypes, car.engine_type_code),
    transmission: findByCode(dictionaries.transmissions, car.transmission_code),
    transmission_drive: findByCode(dictionaries.transmissionDrives, car.transmission_drive_code),
    wheel: findByCode(dictionaries.steeringWheels, car.wheel_code),
    color: findByCode(dictionaries.colors, car.color_code),
    pts_type: findByCode(dictionaries.ptsTypes, car.pts_type_code),
    condition: findByCode(dictionaries.conditions, car.condition_code),
    city: findById(cities, car.city_id),
    groups: dictionaries.optionGroups
      .map((group) => ({ group, options: chosen.filter((option) => option.group === group) }))
      .filter((each) => each.options.length > 0),
  };
}

const named = (entry: { code: string; name: string } | undefined) => entry && { code: entry.code, name: entry.name };
/** In the words of the market: "полный привод". */
const namedLower = (entry: { code: string; name: string } | undefined) =>
  entry && { code: entry.code, name: entry.name.toLowerCase() };

/**
 * The car of an ad as the app reads it: with names. What is still made has no last year. Some ads have their groups of
 * options in a list, others in a record by the groups' ids. What its owner wrote to the moderators stays with them.
 */
export function describeCar({ car_id, car, uuid, vin, plate, bodyNumber, trim }: Omit<AdCar, "updated_at">) {
  const { brand, model, folder, city, groups, ...choices } = lookUp(car);
  const generation = folder && {
    id: folder.id,
    name: folder.name,
    start_year: folder.start_year,
    end_year: folder.end_year || undefined,
  };
  const optionGroups = groups.map(({ group, options: chosen }) => ({
    id: group.group_id,
    name: group.group_name,
    options: chosen.map((option) => ({ id: option.id, name: option.name })),
  }));
  return {
    uuid,
    vin: vin || undefined,
    reg_number: plate || undefined,
    body_number: bodyNumber || undefined,
    complectation_name: trim || undefined,
    brand: brand && { id: brand.id, name: brand.name },
    model: model && {
      id: model.id,
      name: model.name,
      start_year: model.generations[0]?.start_year,
      end_year: model.generations.at(-1)?.end_year || undefined,
    },
    folder: generation && { ...generation, generation_name: generation.name },
    modification: generation,
    ...Object.fromEntries(Object.entries(choices).map(([key, choice]) => [key, named(choice)])),
    transmission_drive: namedLower(choices.transmission_drive),
    year: car.year,
    engine_capacity: car.engine_capacity,
    engine_power: car.engine_power,
    mileage: car.mileage,
    owners_count: car.owners_count,
    seat_count: car.seat_count,
    door_count: car.door_count,
    price: car.price,
    description: car.description,
    option_groups:
      car.option_ids &&
      (car_id % 2 === 0 ? optionGroups : Object.fromEntries(optionGroups.map((group) => [group.id, group]))),
    city: city && { id: city.id, name: city.name },
    documents: car.documents,
    images: car.images?.map(({ uuid, urls, filename }) => ({ uuid, urls, filename })),
  };
}

export function saveFrom(car: Car): SavedCar {
  return {
    brand_id: car.brand_id,
    model_id: car.model_id,
    folder_id: car.folder_id,
    year: car.year,
    body_code: car.body_type_code,
    engine_type_code: car.engine_type_code,
    engine_capacity: car.engine_capacity,
    engine_power: car.engine_power,
    transmission_code: car.transmission_code,
    transmission_drive_code: car.transmission_drive_code,
    wheel_code: car.wheel_code,
    color_code: car.color_code,
    mileage: car.mileage,
    owners_count: car.owners_count ?? 1,
    pts_type_code: "ORIGINAL",
    seat_count: car.seat_count,
    door_count: car.door_count,
    condition_code: "GOOD",
  };
}

/** What a register has of a car. How it has fared is known to its owner. */
export function saveRegistered(car: Car): SavedCar {
  const { mileage: _mileage, seat_count: _seats, condition_code: _condition, ...known } = saveFrom(car);
  return known;
}

export function saveWhole(car: Car): SavedCar {
  return {
    ...saveFrom(car),
    price: car.price,
    description: car.description,
    option_ids: car.options.flatMap(({ ids }) => ids),
    city_id: car.city_id,
    images: car.images.map(({ uuid, urls }, index) => ({ filename: `${uuid}.webp`, uuid, urls, order: index + 1 })),
  };
}

const readUrl = (urls: Record<string, unknown>, name: string) => (text(urls[name]) ? urls[name] : "");

/** The offer that the market shows for an ad; refused while something is missing without which nobody can search. */
export function makeOffer(ad: AdCar): Car {
  const { car } = ad;
  const { brand, model, folder, city, groups, ...choices } = lookUp(car);
  const missing = Object.entries({ brand, model, city, year: car.year, price: car.price })
    .filter(([, value]) => !value)
    .map(([name]) => name);
  if (!brand || !model || !city || !car.year || !car.price) throw new Refusal(422, "IncompleteAd", missing);
  const price = car.price;
  const litres = car.engine_capacity ? (car.engine_capacity / 1000).toFixed(1) : "";
  const power = car.engine_power ? `(${car.engine_power} л.с.)` : "";
  return {
    id: ad.car_id,
    uuid: ad.uuid,
    title: `${brand.name} ${model.name}`,
    brand: brand.name,
    brand_id: brand.id,
    model: model.name,
    model_id: model.id,
    folder: { name: folder?.name ?? "", generation_name: folder?.name ?? "" },
    folder_id: folder?.id ?? 0,
    modification: [litres, car.transmission_code, power].filter(Boolean).join(" "),
    domestic: brand.domestic,
    year: car.year,
    is_new: false,
    mileage: car.mileage ?? 0,
    price,
    prices: { calculated: { value: price } },
    ...loanOffers(price),
    body_type: choices.body?.name ?? "",
    body_type_code: car.body_code ?? "",
    color: choices.color?.name ?? "",
    color_code: car.color_code ?? "",
    transmission: choices.transmission?.name ?? "",
    transmission_code: car.transmission_code ?? "",
    transmission_drive: choices.transmission_drive?.name.toLowerCase() ?? "",
    transmission_drive_code: car.transmission_drive_code ?? "",
    engine_type: choices.engine_type?.name ?? "",
    engine_type_code: car.engine_type_code ?? "",
    engine_power: car.engine_power ?? 0,
    engine_capacity: car.engine_capacity ?? 0,
    pts_type: choices.pts_type?.name ?? "",
    condition: choices.condition?.name ?? "",
    wheel: choices.wheel?.name ?? "",
    wheel_code: car.wheel_code ?? "",
    door_count: car.door_count ?? 0,
    seat_count: car.seat_count ?? 0,
    owners_count: car.owners_count ?? null,
    complectation_name: ad.trim,
    vin: ad.vin,
    city: city.name,
    city_id: city.id,
    region: city.region.name,
    region_id: city.region.id,
    availability_code: "IN_STOCK",
    contact_type: "private_person",
    partner_name: undefined,
    legal_entity: undefined,
    is_published: true,
    is_velora_car: false,
    is_rental_car: false,
    has_warranty: false,
    no_mileage_in_russia: false,
    labels: [{ code: "PRIVATE_PERSON_SALE" }],
    images: [...(car.images ?? [])]
      .sort((left, right) => left.order - right.order)
      .map(({ uuid = "", urls }) => ({
        uuid,
        urls: { url_preview: readUrl(urls, "url_preview"), url_original: readUrl(urls, "url_original") },
      })),
    videos: [],
    documents: {},
    options: groups.map(({ group, options: chosen }) => ({
      group_name: group.group_name,
      values: chosen.map(({ name }) => name),
      ids: chosen.map((option) => option.id),
    })),
    tradein: null,
    description: car.description ?? "",
    updated_at: ad.updated_at,
  };
}
