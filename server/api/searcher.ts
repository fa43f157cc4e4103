import type { Account, SavedSearch } from "../data/accounts";
import type { Car } from "../data/cars";
import { brands, isElectric, isNamed } from "../data/catalogue";
import { findPhoto } from "../data/photos";
import { regions } from "../data/regions";
import { entitle } from "../data/searchTitle";
import { anonymous, endpoint, type Family, personal } from "../endpoint";
import { filled, flag, id, number, oneOf, optional, text, yes } from "../input";
import { Refusal } from "../refusal";
import { type Filter, filterRule, findCars, presentCar, pricedFilterRule, sortCars } from "../search";

const DEFAULT_PAGE = 10;
const MAX_HINTS = 20;
const SIMILAR_CARS = 8;
const SELECTION_CARS = 10;

const contains = (name: string, part: string) => name.toLowerCase().includes(part.trim().toLowerCase());

function count(cars: readonly Car[], key: "brand_id" | "model_id" | "folder_id", value: number): number {
  return cars.filter((car) => car.is_published && car[key] === value).length;
}

/** The app tells the cars of the product itself by this name. */
const OWN_CARS = "filtersets_velora_cars";
const allOf = (isWanted: (brand: (typeof brands)[number]) => boolean) =>
  brands.filter(isWanted).map(({ id }) => ({ brand_id: id, mode: "include" as const }));
const chery = allOf(({ name }) => name === "Chery");
const premium = allOf((brand) => brand.premium);

interface Selection {
  name: string;
  label: string;
  filter: Filter;
  event_name?: string;
  promo_modal?: string;
  /** Chosen by hand: no filter finds these cars, so there are no more of them to see. */
  isClosed?: true;
}

const selections: Selection[] = [
  { name: "new", label: "Новые автомобили", filter: { is_new: true } },
  { name: "credit", label: "До 25 000 ₽ в месяц", filter: { max_monthly_payment: 25_000 } },
  { name: "crossover", label: "Кроссоверы с пробегом", filter: { body_type_code: ["CROSSOVER"], is_new: false } },
  { name: "warranty", label: "На гарантии", filter: { has_warranty: true, is_new: false } },
  { name: "million", label: "До миллиона рублей", filter: { price_to: 1_000_000 } },
  { name: "velora", label: "Проверены Велорой", filter: { is_velora_car: true, is_new: false }, event_name: OWN_CARS },
  { name: "chery", label: "Новые Chery", filter: { catalog: chery, is_new: true }, promo_modal: "new_cars" },
  {
    name: "premium",
    label: "Премиальные марки",
    filter: { catalog: premium, mileage_to: 100_000 },
    isClosed: true,
  },
];

const getCars = anonymous(
  {
    page: optional(number),
    per_page: optional(number),
    filter: pricedFilterRule,
    sort_by: optional(oneOf("price", "year", "mileage", "updated_at")),
    sort_asc: optional(yes),
  },
  ({ page = 1, per_page = DEFAULT_PAGE, filter, sort_by, sort_asc }, { world }) => {
    const found = sortCars(findCars(world.cars, filter), filter, sort_by, sort_asc);
    const results = found.slice((page - 1) * per_page, page * per_page).map((car) => presentCar(car, filter));
    const { length } = found;
    // It comes as a text or as a number, and an empty list not at all.
    return { results: length > 0 ? results : undefined, total: length, total_s: length % 2 ? length : String(length) };
  },
);

const getBrands = anonymous(
  {
    name: optional(filled),
    deep_search: optional(yes),
    recursive_load: optional(yes),
    ignore_cars_count: flag,
    domestic: optional(flag),
  },
  ({ name = "", recursive_load, ignore_cars_count, domestic }, { world }) => {
    const hasOffers = ({ cars_count }: { cars_count: number }) => ignore_cars_count || cars_count > 0;
    const list = brands
      .filter(
        (brand) =>
          isNamed([brand.name, ...brand.also], name) && (domestic === undefined || brand.domestic === domestic),
      )
      .map((brand) => ({
        id: brand.id,
        name: brand.name,
        cars_count: count(world.cars, "brand_id", brand.id),
        ...(recursive_load && {
          models: brand.models
            .map((model) => ({
              id: model.id,
              name: model.name,
              cars_count: count(world.cars, "model_id", model.id),
              generations: model.generations
                .map(({ body, ...generation }) => ({
                  ...generation,
                  cars_count: count(world.cars, "folder_id", generation.id),
                  preview_url: findPhoto({ body, paint: "SILVER", isElectric: isElectric(model) }).url_preview,
                }))
                .filter(hasOffers),
            }))
            .filter(hasOffers),
        }),
      }))
      .filter(hasOffers);
    return { list: list.length > 0 ? list : undefined };
  },
);

interface Hint {
  title: string;
  brand_id: number;
  model_id?: number;
  folder_id?: number;
}

/** Everything that one can look for by name, with all of its names. */
const known = brands.flatMap((brand) => {
  const ofBrand = [brand.name, ...brand.also];
  const hint: Hint = { title: brand.name, brand_id: brand.id };
  return [
    { hint, names: ofBrand, generation: "" },
    ...brand.models.flatMap((model) => {
      const names = [...ofBrand, model.name, ...model.also];
      const ofModel: Hint = { title: `${brand.name} ${model.name}`, brand_id: brand.id, model_id: model.id };
      return [
        { hint: ofModel, names, generation: "" },
        ...model.generations.map(({ id: folder_id, name }) => ({
          hint: { ...ofModel, title: `${ofModel.title} ${name}`, folder_id },
          names,
          generation: name,
        })),
      ];
    }),
  ];
});

/**
 * Brands and models whose names begin with the words of the text; the most offered ones for an empty text. Generations
 * only for who names one. What people add to a name ("камри 2018 до 2 млн") is left out, from its end on, until something
 * is found.
 */
const suggestHints = anonymous({ text }, ({ text: typed }, { world }) => {
  const words = typed.trim().split(/\s+/);
  const find = () =>
    known
      .filter(({ names, generation }) => {
        const isFound = isNamed(names, words.join(" "));
        return generation ? !isFound && isNamed([...names, generation], words.join(" ")) : isFound;
      })
      .map(({ hint: { title, ...ids } }) => {
        const matches = (car: Car) =>
          car.brand_id === ids.brand_id &&
          car.model_id === (ids.model_id ?? car.model_id) &&
          car.folder_id === (ids.folder_id ?? car.folder_id);
        const cars_count = world.cars.filter((car) => car.is_published && matches(car)).length;
        return { title, model_id: undefined, folder_id: undefined, ...ids, cars_count };
      })
      .filter(({ cars_count }) => cars_count > 0);
  let hints = find();
  while (hints.length === 0 && words.length > 1) {
    words.pop();
    hints = find();
  }
  if (!typed.trim()) hints.sort((left, right) => right.cars_count - left.cars_count);
  return { hints: hints.slice(0, MAX_HINTS), total: hints.length };
});

const notifyType = oneOf("immediately", "once_a_day", "once_a_week", "never");
function present(search: SavedSearch, cars: readonly Car[]) {
  const { search_filter: filter } = search;
  const unread = findCars(cars, filter).filter(({ updated_at }) => updated_at > search.last_seen_at);
  const catalog = filter.catalog?.map((entry) => ({ model_id: [], folder_id: [], ...entry }));
  return {
    ...search,
    // What sets no restriction is stored, too.
    search_filter: { color_code: [], price_from: undefined, ...filter, catalog },
    unread_count: unread.length || undefined,
  };
}

/** Of the web site, where cars can be rented. */
const rentalSearch = { id: 900, title: "Аренда авто", search_filter: { rental_car: "rental_only" } };

function findSearch({ searches }: Account, searchId: number | string): SavedSearch {
  const search = searches.find((each) => each.id === Number(searchId));
  if (!search) throw new Refusal(404, "SearchSubscriptionNotFound");
  return search;
}

export const searcher: Family = {
  "/searcher/getCars": getCars,
  "/searcher/getBrands": getBrands,
  "/searcher/suggestHints": suggestHints,

  "/searcher/getCar": anonymous({ id: optional(id), uuid: optional(filled) }, (wanted, { world }) => {
    const car = world.cars.find(({ id, uuid }) => uuid === wanted.uuid || String(id) === String(wanted.id));
    if (!car) throw new Refusal(404, "CarNotFound");
    return { car: presentCar(car) };
  }),

  "/searcher/getRegions": anonymous({ name: optional(filled) }, ({ name = "" }) => ({
    list: regions
      .filter((region) => contains(region.name, name))
      .map((region) => ({ ...region, cities: region.cities.map(({ id, name }) => ({ id, name })) })),
  })),

  "/searcher/getSimilarCars": anonymous({ uuid: optional(filled), user_id: optional(id) }, ({ uuid }, { world }) => {
    const car = world.cars.find((each) => each.uuid === uuid);
    const others = car
      ? findCars(world.cars, { body_type_code: [car.body_type_code] }).filter((each) => each !== car)
      : [];
    const difference = (other: Car) => Math.abs(other.price - (car?.price ?? 0));
    return {
      result: others
        .sort((left, right) => difference(left) - difference(right))
        .slice(0, SIMILAR_CARS)
        .map((other) => other.uuid),
    };
  }),

  "/searcher/getCarsSelections": endpoint({ limit: optional(number) }, ({ limit }, { world }) => {
    const shown = new Set<Car>();
    return {
      selections: selections.slice(0, limit).map(({ filter, event_name, isClosed, ...about }, index) => {
        const found = sortCars(findCars(world.cars, filter), filter);
        // No car stands in two rows while there are others.
        const results = [...found.filter((car) => !shown.has(car)), ...found.filter((car) => shown.has(car))];
        const first = results.slice(0, SELECTION_CARS);
        for (const car of first) shown.add(car);
        return {
          filter: {
            ...about,
            id: index + 1,
            event_name: event_name ?? `main_${about.name}`,
            enable_open_all: isClosed ? undefined : true,
            filter: isClosed ? undefined : filter,
          },
          cars: { total: found.length, results: first.map((car) => presentCar(car)) },
        };
      }),
    };
  }),

  "/subscriber/addSearchSub": personal(
    { notify_type: notifyType, search_filter: pricedFilterRule, title: text },
    (input, { searches }, { world }) => {
      const now = new Date().toISOString();
      const lastId = Math.max(0, ...searches.map((search) => search.id));
      const search = { ...input, id: lastId + 1, updated_at: now, last_seen_at: now };
      searches.push(search);
      return { search_subscription: present(search, world.cars) };
    },
  ),
  "/subscriber/getSearchSubs": personal({}, (_input, { searches }, { world }) => ({
    search_subscriptions:
      searches.length > 0 ? [...searches.map((search) => present(search, world.cars)), rentalSearch] : undefined,
  })),
  "/subscriber/updateSearchSub": personal(
    { notify_type: notifyType, id, title: text },
    ({ notify_type, id: searchId, title }, account) => {
      Object.assign(findSearch(account, searchId), { notify_type, title, updated_at: new Date().toISOString() });
    },
  ),
  "/subscriber/deleteSearchSub": personal({ id }, ({ id: searchId }, account) => {
    account.searches.splice(account.searches.indexOf(findSearch(account, searchId)), 1);
  }),
  "/subscriber/readSearchSub": personal({ id }, ({ id: searchId }, account) => {
    findSearch(account, searchId).last_seen_at = new Date().toISOString();
  }),
  "/subscriber/getSearchSubTitle": personal({ search_filter: optional(filterRule) }, ({ search_filter = {} }) => ({
    title: entitle(search_filter),
  })),
};
