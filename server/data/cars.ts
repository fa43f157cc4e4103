import { type Brand, brands, type Generation, isElectric, type Model } from "./catalogue";
import { createWriter } from "./descriptions";
import * as dictionaries from "./dictionaries";
import { nameOf } from "./dictionaries";
import { loanOffers } from "./loans";
import { createPhotographer, type Look, ownLooks, paintsOf } from "./photos";
import { createRandom, type Random } from "./random";
import { type City, type Region, regions } from "./regions";
import { daysAgo, MARKET_YEAR } from "./today";

const SEED = 2026;
/** For so long an offer stays on the market. */
const OFFER_DAYS = 45;

export const partners = ["Северный проспект", "Волга Авто", "Меридиан", "Автодом на Садовой"].map(
  (legal_name, index) => ({
    name: `partner_${index + 1}`,
    legal_name: `ООО «${legal_name}»`,
    legal_address: `${regions[index]?.cities[0]?.name}, Автозаводская улица, ${index * 7 + 3}`,
    // One of them hasn't told all of it.
    psrn: index < 3 ? `10277${(index + 1) * 11111111}` : undefined,
    legal_info: `Продавец: ООО «${legal_name}». Предложение не является публичной офертой.`,
    delivery_info: "Привезём автомобиль со склада производителя за 14 дней.",
  }),
);

const PAINTS: [share: number, code: string][] = [
  [0.27, "WHITE"],
  [0.22, "BLACK"],
  [0.15, "GRAY"],
  [0.12, "SILVER"],
  [0.08, "BLUE"],
  [0.06, "RED"],
  [0.03, "BROWN"],
  [0.02, "GREEN"],
  [0.015, "ORANGE"],
  [0.005, "YELLOW"],
];

/** What the makers take off the price of a new car, in roubles, by the name of its model. */
export const makersDiscounts: Record<string, number> = { "Tiggo 7 Pro Max": 150_000, Monjaro: 200_000 };

const TRIMS = ["Base", "Comfort", "Style", "Prestige", "Luxe"];
const SEATS: Record<string, number> = { COUPE: 4, MINIVAN: 7 };
const DOORS: Record<string, number> = { SEDAN: 4, COUPE: 2, PICKUP: 4 };

function pickPaint(random: Random, look: Omit<Look, "paint">): string {
  const known = paintsOf(look);
  const paints = PAINTS.filter(([, code]) => known.has(code));
  let left = random.between(
    0,
    paints.reduce((sum, [share]) => sum + share, 0),
  );
  for (const [share, code] of paints) {
    left -= share;
    if (left <= 0) return code;
  }
  return "WHITE";
}

function roundPrice(price: number): number {
  const step = price > 3_000_000 ? 50_000 : 10_000;
  return Math.round(price / step) * step;
}

interface Offer {
  id: number;
  brand: Brand;
  model: Model;
  generation: Generation;
  region: Region;
  city: City;
  updated_at: string;
  isUsed?: boolean;
  /** It was brought from Japan. */
  isRightHand?: boolean;
  /** Of a car whose owner has photographed it himself. */
  paint?: string;
  photograph: ReturnType<typeof createPhotographer>;
  describe: ReturnType<typeof createWriter>;
}

function createCar(random: Random, offer: Offer) {
  const { id, brand, model, generation, region, city, updated_at, isUsed, isRightHand, photograph, describe } = offer;
  const made = generation.end_year || MARKET_YEAR;
  const isNew = !offer.paint && !isUsed && generation.end_year === 0 && random.chance(0.35);
  const year = isNew
    ? MARKET_YEAR - random.integer(0, 1)
    : random.integer(generation.start_year, Math.min(made, MARKET_YEAR - 1));
  const age = MARKET_YEAR - year;
  const isDealer = isNew || (!offer.paint && random.chance(0.4));

  const mileage = isNew ? 0 : Math.max(3_000, Math.round((age * random.between(9_000, 21_000)) / 100) * 100);
  const engine = random.pick(model.engines);
  const transmission = model.transmissions.length > 0 ? random.pick(model.transmissions) : undefined;
  const drive = random.pick(model.drives);
  const wear = isNew ? 1 : 0.92 * 0.925 ** age * (1 - Math.min(0.15, mileage / 2_000_000));
  const price = roundPrice(model.price * wear * random.between(0.94, 1.07) * (1 + engine.power / 4000));
  const dealer = isDealer && random.chance(0.5) ? roundPrice(price * random.between(0.03, 0.08)) : 0;
  const maker = isNew ? (makersDiscounts[model.name] ?? 0) : 0;
  const discount = dealer + maker;
  const look = { body: generation.body, isElectric: isElectric(model) };
  const paint = offer.paint ?? pickPaint(random, look);
  const owners = isNew ? null : Math.min(4, 1 + Math.floor(age / 4) + random.integer(0, 1));
  const isVerified = !isDealer && random.chance(0.4);
  const hasWarranty = isNew || (isDealer && age < 5);
  const partner = isDealer ? random.pick(partners) : undefined;
  const uuid = random.uuid();
  const photos = photograph({ ...look, paint }, !isRightHand);
  const wheel = isRightHand ? "RIGHT" : "LEFT";

  const labels = Object.entries({
    PROFITABLE_PRICE: dealer > 0,
    MANUFACTURER_DISCOUNT: maker > 0,
    ON_ORDER: isNew && random.chance(0.15),
    DOCUMENTS_VERIFIED: isVerified,
    WARRANTY: hasWarranty,
    POPULAR_VEHICLE: model.price < 2_500_000 && random.chance(0.3),
    DELIVERY: isDealer && random.chance(0.4),
    PRIVATE_PERSON_SALE: !isDealer,
  })
    .filter(([, applies]) => applies)
    .map(([code]) => ({ code }));

  return {
    id,
    uuid,
    title: `${brand.name} ${model.name}`,
    brand: brand.name,
    brand_id: brand.id,
    model: model.name,
    model_id: model.id,
    folder: { name: generation.name, generation_name: generation.name },
    folder_id: generation.id,
    modification: [engine.capacity ? (engine.capacity / 1000).toFixed(1) : "", transmission, `(${engine.power} л.с.)`]
      .filter(Boolean)
      .join(" "),
    domestic: brand.domestic,
    year,
    is_new: isNew,
    mileage,
    price,
    prices: {
      calculated: { value: price - discount },
      ...(discount > 0 && {
        full: { value: price },
        discounts: {
          ...(dealer > 0 && { dealer: { value: dealer } }),
          ...(maker > 0 && { manufacturer: { value: maker } }),
        },
      }),
    },
    ...loanOffers(price - discount),
    body_type: nameOf(dictionaries.bodyTypes, generation.body),
    body_type_code: generation.body,
    color: nameOf(dictionaries.colors, paint),
    color_code: paint,
    transmission: transmission && nameOf(dictionaries.transmissions, transmission),
    transmission_code: transmission,
    transmission_drive: nameOf(dictionaries.transmissionDrives, drive).toLowerCase(),
    transmission_drive_code: drive,
    engine_type: nameOf(dictionaries.engineTypes, engine.type),
    engine_type_code: engine.type,
    engine_power: engine.power,
    engine_capacity: engine.capacity,
    pts_type: nameOf(dictionaries.ptsTypes, year > 2020 ? "ELECTRONIC" : "ORIGINAL"),
    condition: nameOf(dictionaries.conditions, isNew || age < 4 ? "PERFECT" : "GOOD"),
    wheel: nameOf(dictionaries.steeringWheels, wheel),
    wheel_code: wheel,
    door_count: DOORS[generation.body] ?? 5,
    seat_count: SEATS[generation.body] ?? 5,
    owners_count: owners,
    complectation_name: random.chance(0.7) ? random.pick(TRIMS) : undefined,
    vin: Array.from({ length: 17 }, () => random.pick([..."ABCDEFGHJKLMNPRSTUVWXYZ0123456789"])).join(""),
    city: city.name,
    city_id: city.id,
    region: region.name,
    region_id: region.id,
    availability_code: isNew && random.chance(0.15) ? "IN_STOCK_MANUFACTURER" : "IN_STOCK",
    contact_type: isDealer ? "dealer" : "private_person",
    partner_name: partner?.name,
    legal_entity: partner && {
      legal_info: partner.legal_info,
      delivery_info: partner.delivery_info,
      contact: { phone: `7800555${String(id).slice(-4)}` },
    },
    is_published: true,
    is_velora_car: isDealer && random.chance(0.2),
    is_rental_car: false,
    has_warranty: hasWarranty,
    no_mileage_in_russia: isNew || (brand.premium && random.chance(0.2)),
    labels,
    images: photos.map((urls) => ({ uuid: random.uuid(), urls })),
    // The player of the stand-in shows the car by its id. The preview isn't the photo that one has just seen.
    videos: random.chance(0.15) ? [{ type: "youtube", data: { video_id: uuid, ...photos[1] } }] : [],
    documents: Object.fromEntries(["driver_license", "pts", "sts"].map((name) => [name, { is_verified: isVerified }])),
    options: dictionaries.optionGroups
      .map(({ group_name, options }) => {
        const chosen = random.some(options, brand.premium || isNew ? 0.85 : 0.55);
        return { group_name, values: chosen.map(({ name }) => name), ids: chosen.map((option) => option.id) };
      })
      .filter(({ values }) => values.length > 0),
    tradein:
      isDealer && random.chance(0.3)
        ? {
            title: "Обмен на ваше авто",
            description: "Оценим ваш автомобиль и зачтём его стоимость",
            discount: { to: roundPrice(price * 0.07) },
            tooltip: "Размер выгоды зависит от состояния вашего автомобиля.",
            badge_color: { background_color: "#E3F4E6", text_color: "#17A131" },
          }
        : null,
    description: describe({
      year,
      mileage,
      owners,
      city: city.name,
      isDealer,
      hasWarranty,
      isElectric: look.isElectric,
    }),
    updated_at,
  };
}

export type Car = ReturnType<typeof createCar>;

const models = brands.flatMap((brand) => brand.models.map((model) => ({ brand, model })));
type Named = (typeof models)[number];
const named = (...titles: string[]) =>
  models.filter(({ brand, model }) => titles.includes(`${brand.name} ${model.name}`));

/** Cars of premium brands are half as frequent. */
const popular = [...models, ...models.filter(({ brand }) => !brand.premium)];
/** What most people drive, and look for wherever they live. */
const ordinary = named(
  ...["Lada Granta", "Lada Vesta", "Hyundai Solaris", "Kia Rio", "Volkswagen Polo", "Renault Logan"],
);
const fromJapan = named("Toyota Corolla", "Toyota RAV4", "Nissan X-Trail", "Mazda 3");

const around = (...names: string[]) => regions.filter(({ name }) => names.includes(name));
const MOSCOW = around("Москва", "Московская область");
const PETERSBURG = around("Санкт-Петербург", "Ленинградская область");

const OTHERS = 230;
const EACH = 3;

/** What is offered where: each model around both capitals, the ordinary ones in each region, and others anywhere. */
function plan(random: Random): (Named & Pick<Offer, "region" | "isUsed" | "isRightHand">)[] {
  const bigCities = regions.slice(0, 6);
  const several = (wanted: readonly Named[], places: readonly Region[], count = EACH) =>
    wanted.flatMap((each) => Array.from({ length: count }, () => ({ ...each, region: random.pick(places) })));
  const used = <Each>(each: Each) => ({ ...each, isUsed: true });
  return [
    ...several(models, MOSCOW, 1),
    ...several(models, PETERSBURG, 1),
    ...regions.flatMap((region) =>
      [...several(ordinary, [region], 2), ...several(named("Lada Granta"), [region])].map(used),
    ),
    ...several(named("Москвич 3е", "Tesla Model 3", "Kia Ceed", "Mazda 3"), MOSCOW),
    ...several(fromJapan, around("Приморский край")).map((each) => ({ ...used(each), isRightHand: true })),
    ...Array.from({ length: OTHERS }, () => ({
      ...random.pick(popular),
      region: random.pick(random.chance(0.6) ? bigCities : regions),
    })),
  ];
}

/** So many cars in a row are of different models. */
const VARIETY = 8;

/** The market: the same offers in every run, the freshest first. */
export function createCars(): Car[] {
  const random = createRandom(SEED);
  const photograph = createPhotographer();
  const describe = createWriter(random);
  const left = plan(random);
  const { length } = left;
  const latest: Model[] = [];

  return Array.from({ length }, (_, index) => {
    const others = left.filter(({ model }) => !latest.includes(model));
    const next = random.pick(others.length > 0 ? others : left);
    left.splice(left.indexOf(next), 1);
    latest.unshift(next.model);
    latest.length = Math.min(latest.length, VARIETY);
    const { cities } = next.region;
    return createCar(random, {
      ...next,
      id: 10_001 + index,
      generation: random.pick(next.model.generations),
      city: cities[0] && random.chance(0.6) ? cities[0] : random.pick(cities),
      updated_at: daysAgo(((index + random.between(0, 1)) / length) * OFFER_DAYS),
      photograph,
      describe,
    });
  });
}

/** The cars of somebody who sells his own: no other on the market looks like them. */
export function createOwnCars(): Car[] {
  const random = createRandom(SEED + 1);
  const photograph = createPhotographer(true);
  const describe = createWriter(random);
  const [region] = regions;
  return ownLooks.map(({ body, paint }, index) => {
    const { brand, model } = random.pick(
      models.filter((each) => !each.brand.premium && each.model.generations.some((made) => made.body === body)),
    );
    const generation = random.pick(model.generations.filter((made) => made.body === body));
    const city = random.pick(region.cities);
    const updated_at = daysAgo(0);
    return createCar(random, {
      id: index,
      brand,
      model,
      generation,
      region,
      city,
      updated_at,
      paint,
      photograph,
      describe,
    });
  });
}
