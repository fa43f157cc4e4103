import { id, list, number, optional, type Rule, record, shaped, text } from "../input";
import { Refusal } from "../refusal";
import type { Account } from "./accounts";
import { type Car, createOwnCars } from "./cars";
import { brands } from "./catalogue";
import * as dictionaries from "./dictionaries";
import { loanOffers } from "./loans";
import { createRandom } from "./random";
import { regions } from "./regions";
import { daysAgo } from "./today";

const FIRST_ID = 20_001;
const MAX_CHECKS = 10;
const VIN = /^[A-HJ-NPR-Z\d]{17}$/;
const PLATE = /^[АВЕКМНОРСТУХ]\d{3}[АВЕКМНОРСТУХ]{2}\d{2,3}$/;

const photo = shaped({ filename: optional(text), urls: record, uuid: optional(text), order: number });

/** The car of an ad as the app saves it: by ids and codes. */
export const carFields = {
  brand_id: optional(number),
  model_id: optional(number),
  folder_id: optional(number),
  year: optional(number),
  body_code: optional(text),
  engine_type_code: optional(text),
  engine_capacity: optional(number),
  engine_power: optional(number),
  transmission_code: optional(text),
  transmission_drive_code: optional(text),
  wheel_code: optional(text),
  color_code: optional(text),
  mileage: optional(number),
  owners_count: optional(number),
  pts_type_code: optional(text),
  seat_count: optional(number),
  door_count: optional(number),
  condition_code: optional(text),
  price: optional(number),
  description: optional(text),
  option_ids: optional(list(number)),
  city_id: optional(id),
  documents: optional(record),
  images: optional(list(photo)),
  message: optional(text),
};
const savedCar = shaped(carFields);
type SavedCar = typeof savedCar extends Rule<infer T> ? T : never;

export interface Ad {
  car_id: number;
  owner: Account;
  uuid: string;
  vin: string;
  plate: string;
  car: SavedCar;
  moderation_status: "pending" | "in_progress" | "done";
  last_review_result: "" | "approved" | "rejected" | "blocked";
  review_data: Record<string, { message: string }>;
  is_published: boolean;
  created_at: string;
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

/** The car of an ad as the app reads it: with names. What is still made has no last year. */
function describeCar({ car, uuid, vin, plate }: Pick<Ad, "car" | "uuid" | "vin" | "plate">) {
  const { brand, model, folder, city, groups, ...choices } = lookUp(car);
  return {
    uuid,
    vin,
    reg_number: plate,
    brand: brand && { id: brand.id, name: brand.name },
    model: model && {
      id: model.id,
      name: model.name,
      start_year: model.generations[0]?.start_year,
      end_year: model.generations.at(-1)?.end_year || undefined,
    },
    folder: folder && {
      id: folder.id,
      name: folder.name,
      generation_name: folder.name,
      start_year: folder.start_year,
      end_year: folder.end_year || undefined,
    },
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
    message: car.message,
    option_groups:
      car.option_ids &&
      groups.map(({ group, options: chosen }) => ({
        id: group.group_id,
        name: group.group_name,
        options: chosen.map((option) => ({ id: option.id, name: option.name })),
      })),
    city: city && { id: city.id, name: city.name },
    documents: car.documents,
    images: car.images,
  };
}

function saveFrom(car: Car): SavedCar {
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
function saveRegistered(car: Car): SavedCar {
  const { mileage: _mileage, seat_count: _seats, condition_code: _condition, ...known } = saveFrom(car);
  return known;
}

function saveWhole(car: Car): SavedCar {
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
function makeOffer(ad: Ad): Car {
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
    folder: { id: folder?.id ?? 0, generation_name: folder?.name ?? "" },
    folder_id: folder?.id ?? 0,
    modification: [litres, car.transmission_code, power].filter(Boolean).join(" "),
    domestic: brand.domestic,
    year: car.year,
    is_new: false,
    mileage: car.mileage ?? 0,
    price,
    prices: { calculated: { value: price, prefix: "" } },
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
    complectation_name: "",
    vin: ad.vin,
    city: city.name,
    city_id: city.id,
    region: city.region.name,
    region_id: city.region.id,
    availability_code: "IN_STOCK",
    contact_type: "private_person",
    partner_name: "",
    legal_entity: null,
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

/** The same number always names the same car. */
function identifyCar(number: string, cars: readonly Car[]): Car {
  const seed = [...number].reduce((sum, sign) => (sum * 31 + (sign.codePointAt(0) ?? 0)) | 0, 7);
  return createRandom(seed).pick(cars.filter((car) => !car.is_new));
}

export interface CarNumbers {
  vin?: string;
  bodyNumber?: string;
  reg_number?: string;
  not_prefill?: boolean;
}

/** What the number check answers instead of a draft. */
const CHECK = { onMarket: 201, tooMany: 202, ownDraft: 205, wrongNumber: 208 };

/** The plates А201АА77 to А209АА77 are refused with the code that they hold; of А200АА77 nothing is known. */
const SAMPLE = /^А(20\d)АА77$/;
const NOTHING_KNOWN = 200;

function refuseCheck(error_code: number, car_id = 0): never {
  throw new Refusal(400, "DraftRefused", null, { error_code, error_data: car_id ? { car_id } : {} });
}

/** The users' own ads. One that is published stands on the market beside the others. */
export function createAds(market: Car[], firstOwner: Account) {
  const ads: Ad[] = [];
  const random = createRandom(FIRST_ID);
  const checks = new Map<Account, number>();
  let nextId = FIRST_ID;

  function add(owner: Account, vin: string, plate: string, car: SavedCar, now = new Date().toISOString()): Ad {
    const ad: Ad = {
      car_id: nextId,
      owner,
      uuid: random.uuid(),
      vin,
      plate,
      car,
      moderation_status: "pending",
      last_review_result: "",
      review_data: {},
      is_published: false,
      created_at: now,
      updated_at: now,
    };
    nextId += 1;
    ads.push(ad);
    return ad;
  }

  function withdraw(ad: Ad) {
    ad.is_published = false;
    const offer = market.find(({ id }) => id === ad.car_id);
    if (offer) offer.is_published = false;
  }

  /** The review lets every complete ad pass. */
  function publish(ad: Ad) {
    const offer = makeOffer(ad);
    const place = market.findIndex((car) => car.id === ad.car_id);
    market.splice(place === -1 ? market.length : place, 1, offer);
    Object.assign(ad, {
      is_published: true,
      moderation_status: "done",
      last_review_result: "approved",
      review_data: {},
    });
  }

  const enter = (car: Car, plate: string, days: number, saved = saveWhole(car)) =>
    add(firstOwner, car.vin, plate, saved, daysAgo(days));
  const [published, rejected, unfinished, sold, checked, blocked] = createOwnCars();
  if (published && rejected && unfinished && sold && checked && blocked) {
    publish(enter(published, "В321ОР77", 13.4));
    const description = `${rejected.description} Звоните: +7 900 000-00-01.`;
    Object.assign(enter(rejected, "К456МН197", 9.6, { ...saveWhole(rejected), description }), {
      moderation_status: "done",
      last_review_result: "rejected",
      review_data: {
        price: { message: "Укажите полную цену, без скидок" },
        description: { message: "Уберите из описания номер телефона" },
      },
    });
    enter(unfinished, "О789РТ50", 4.2, saveFrom(unfinished));
    const withdrawn = enter(sold, "Е210КХ99", 3.1);
    publish(withdrawn);
    withdraw(withdrawn);
    Object.assign(enter(checked, "Т555УМ77", 1.6), { moderation_status: "in_progress" });
    Object.assign(enter(blocked, "Н040АВ71", 0.7), {
      moderation_status: "done",
      last_review_result: "blocked",
      review_data: { documents: { message: "Автомобиль в залоге" } },
    });
  }

  return {
    of: (owner: Account) => ads.filter((ad) => ad.owner === owner).reverse(),

    find(owner: Account, carId: number | string): Ad {
      const ad = ads.find((each) => each.owner === owner && each.car_id === Number(carId));
      if (!ad) throw new Refusal(404, "AdNotFound");
      return ad;
    },

    create(owner: Account, { vin = "", bodyNumber = "", reg_number = "", not_prefill = false }: CarNumbers) {
      const sample = Number(SAMPLE.exec(reg_number)?.[1]);
      const isRight = vin ? VIN.test(vin) : reg_number ? PLATE.test(reg_number) : bodyNumber.length > 4;
      if (!isRight) refuseCheck(CHECK.wrongNumber);
      const isSame = (ad: Ad) => (vin !== "" && ad.vin === vin) || (reg_number !== "" && ad.plate === reg_number);
      const known = ads.find(isSame);
      if (sample > NOTHING_KNOWN && !not_prefill) {
        const own = () =>
          ads.find((ad) => ad.owner === owner && isSame(ad)) ??
          add(owner, vin, reg_number, saveFrom(identifyCar(reg_number, market)));
        refuseCheck(sample, sample === CHECK.ownDraft ? own().car_id : 0);
      }
      if (known) refuseCheck(known.owner === owner ? CHECK.ownDraft : CHECK.onMarket, known.car_id);
      const offered = market.find((car) => vin !== "" && car.vin === vin);
      if (offered) refuseCheck(CHECK.onMarket, offered.id);
      const count = (checks.get(owner) ?? 0) + 1;
      checks.set(owner, count);
      if (count > MAX_CHECKS && !not_prefill) refuseCheck(CHECK.tooMany);
      const isKnown = !not_prefill && !bodyNumber && sample !== NOTHING_KNOWN;
      const ad = add(owner, vin, reg_number, isKnown ? saveRegistered(identifyCar(vin || reg_number, market)) : {});
      return { ad, isKnown };
    },

    save(ad: Ad, car: SavedCar) {
      // Remarks of the moderators name a photo by its id.
      ad.car = { ...car, images: car.images?.map((image) => ({ ...image, uuid: image.uuid ?? random.uuid() })) };
      ad.updated_at = new Date().toISOString();
    },

    publish,
    withdraw,

    remove(ad: Ad) {
      withdraw(ad);
      ads.splice(ads.indexOf(ad), 1);
    },

    describeCar,
    present(ad: Ad) {
      return {
        car_id: ad.car_id,
        client_id: ad.owner.user.id,
        data: describeCar(ad),
        moderation_status: ad.moderation_status,
        last_review_result: ad.last_review_result,
        last_review_comments_count: Object.keys(ad.review_data).length,
        is_published: ad.is_published,
        created_at: ad.created_at,
        updated_at: ad.updated_at,
      };
    },
  };
}
