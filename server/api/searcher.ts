import type { Account, SavedSearch } from "../data/accounts";
import type { Car } from "../data/cars";
import { brands, isElectric, isNamed } from "../data/catalogue";
import { documentsOf } from "../data/documents";
import { findPhoto } from "../data/photos";
import { regions } from "../data/regions";
import { entitle } from "../data/searchTitle";
import { endpoint, type Family, personal } from "../endpoint";
import { flag, id, number, oneOf, optional, text } from "../input";
import { Refusal } from "../refusal";
import { type Filter, filterRule, findCars, presentCar, sortCars } from "../search";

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
const chery = brands
  .filter(({ name }) => name === "Chery")
  .map(({ id }) => ({ brand_id: id, mode: "include" as const }));

const selections: { name: string; label: string; filter: Filter; event_name?: string; promo_modal?: string }[] = [
  { name: "new", label: "Новые автомобили", filter: { is_new: true } },
  { name: "credit", label: "До 25 000 ₽ в месяц", filter: { max_monthly_payment: 25_000 } },
  { name: "crossover", label: "Кроссоверы с пробегом", filter: { body_type_code: ["CROSSOVER"], is_new: false } },
  { name: "warranty", label: "На гарантии", filter: { has_warranty: true, is_new: false } },
  { name: "million", label: "До миллиона рублей", filter: { price_to: 1_000_000 } },
  { name: "velora", label: "Проверены Велорой", filter: { is_velora_car: true, is_new: false }, event_name: OWN_CARS },
  { name: "chery", label: "Новые Chery", filter: { catalog: chery, is_new: true }, promo_modal: "new_cars" },
  { name: "premium", label: "Премиальные марки", filter: { price_from: 4_000_000, mileage_to: 100_000 } },
];

const getCars = endpoint(
  {
    page: optional(number),
    per_page: optional(number),
    filter: filterRule,
    sort_by: optional(oneOf("price", "year", "mileage", "updated_at")),
    sort_asc: optional(flag),
  },
  ({ page = 1, per_page = DEFAULT_PAGE, filter, sort_by, sort_asc }, { world }) => {
    const found = sortCars(findCars(world.cars, filter), filter, sort_by, sort_asc);
    const results = found.slice((page - 1) * per_page, page * per_page).map((car) => presentCar(car, filter));
    return { results, total: found.length, total_s: String(found.length) };
  },
);

const getBrands = endpoint(
  {
    name: optional(text),
    deep_search: optional(flag),
    recursive_load: optional(flag),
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
    return { list };
  },
);

/**
 * Brands and models whose names begin with the words of the text; the most offered ones for an empty text. What people add
 * to a name ("камри 2018 до 2 млн") is left out, from its end on, until something is found.
 */
const suggestHints = endpoint({ text }, ({ text: typed }, { world }) => {
  const offered = brands
    .flatMap((brand) => {
      const also = [brand.name, ...brand.also];
      return [
        { title: brand.name, also, brand_id: brand.id, cars_count: count(world.cars, "brand_id", brand.id) },
        ...brand.models.map((model) => ({
          title: `${brand.name} ${model.name}`,
          also: [...also, model.name, ...model.also],
          brand_id: brand.id,
          model_id: model.id,
          cars_count: count(world.cars, "model_id", model.id),
        })),
      ];
    })
    .filter(({ cars_count }) => cars_count > 0);
  const words = typed.trim().split(/\s+/);
  const find = () => offered.filter(({ also }) => isNamed(also, words.join(" ")));
  let found = find();
  while (found.length === 0 && words.length > 1) {
    words.pop();
    found = find();
  }
  const hints = found.map(({ also: _, ...hint }) => hint);
  if (!typed.trim()) hints.sort((left, right) => right.cars_count - left.cars_count);
  return { hints: hints.slice(0, MAX_HINTS), total: hints.length };
});

const notifyType = oneOf("immediately", "once_a_day", "once_a_week", "never");
function present(search: SavedSearch, cars: readonly Car[]) {
  const unread = findCars(cars, search.search_filter).filter(({ updated_at }) => updated_at > search.last_seen_at);
  return { ...search, unread_count: unread.length };
}

function findSearch({ searches }: Account, searchId: number | string): SavedSearch {
  const search = searches.find((each) => each.id === Number(searchId));
  if (!search) throw new Refusal(404, "SearchSubscriptionNotFound");
  return search;
}

export const searcher: Family = {
  "/searcher/getCars": getCars,
  "/searcher/getBrands": getBrands,
  "/searcher/suggestHints": suggestHints,

  "/searcher/getCar": endpoint({ id: optional(id), uuid: optional(text) }, (wanted, { world }) => {
    const car = world.cars.find(({ id, uuid }) => uuid === wanted.uuid || String(id) === String(wanted.id));
    if (!car) throw new Refusal(404, "CarNotFound");
    return { car: { ...car, ...documentsOf(car) } };
  }),

  "/searcher/getRegions": endpoint({ name: optional(text) }, ({ name = "" }) => ({
    list: regions.filter((region) => contains(region.name, name)),
  })),

  "/searcher/getSimilarCars": endpoint({ uuid: optional(text), user_id: optional(id) }, ({ uuid }, { world }) => {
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
      selections: selections.slice(0, limit).map(({ filter, event_name, ...about }, index) => {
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
            enable_open_all: true,
            filter,
          },
          cars: { total: found.length, results: first },
        };
      }),
    };
  }),

  "/subscriber/addSearchSub": personal(
    { notify_type: notifyType, search_filter: filterRule, title: text },
    (input, { searches }, { world }) => {
      const now = new Date().toISOString();
      const lastId = Math.max(0, ...searches.map((search) => search.id));
      const search = { ...input, id: lastId + 1, updated_at: now, last_seen_at: now };
      searches.push(search);
      return { search_subscription: present(search, world.cars) };
    },
  ),
  "/subscriber/getSearchSubs": personal({}, (_input, { searches }, { world }) => ({
    search_subscriptions: searches.map((search) => present(search, world.cars)),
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
  "/subscriber/getSearchSubTitle": personal({ search_filter: filterRule }, ({ search_filter }) => ({
    title: entitle(search_filter),
  })),
};
