import type { Account, SavedSearch } from "../data/accounts";
import type { Car } from "../data/cars";
import { brands } from "../data/catalogue";
import { bodyTypes } from "../data/dictionaries";
import { findCity, regions } from "../data/regions";
import { type Family, personal } from "../endpoint";
import { id, oneOf, text } from "../input";
import { Refusal } from "../refusal";
import { type Filter, filterRule, findCars } from "../search";

const notifyType = oneOf("immediately", "once_a_day", "once_a_week", "never");
const models = brands.flatMap((brand) => brand.models);

const money = (value: number) => `${value.toLocaleString("ru-RU").replace(/\s/g, " ")} ₽`;
const nameById = (entries: readonly { id: number; name: string }[], wanted: number | string) =>
  entries.find((entry) => entry.id === Number(wanted))?.name ?? "";

/** Puts a filter into words. */
function entitle(filter: Filter): string {
  const cars = (filter.catalog ?? [])
    .filter(({ mode }) => mode !== "exclude")
    .map(({ brand_id, model_id = [] }) =>
      [nameById(brands, brand_id), model_id.map((model) => nameById(models, model)).join(", ")].join(" ").trim(),
    );
  const bodies = bodyTypes.filter(({ code }) => filter.body_type_code?.includes(code)).map(({ name }) => name);
  const places = [
    ...(filter.region_id ?? []).map((region) => nameById(regions, region)),
    ...(filter.city_id ?? []).map((city) => findCity(Number(city))?.name),
  ];
  const parts = [
    ...cars,
    ...bodies,
    filter.year_from && `от ${filter.year_from} года`,
    filter.price_from && `от ${money(filter.price_from)}`,
    filter.price_to && `до ${money(filter.price_to)}`,
    ...places,
  ];
  return parts.filter(Boolean).join(", ") || "Все автомобили";
}

function present(search: SavedSearch, cars: readonly Car[]) {
  const unread = findCars(cars, search.search_filter).filter(({ updated_at }) => updated_at > search.last_seen_at);
  return { ...search, unread_count: unread.length };
}

function findSearch({ searches }: Account, searchId: number | string): SavedSearch {
  const search = searches.find((each) => each.id === Number(searchId));
  if (!search) throw new Refusal(404, "SearchSubscriptionNotFound");
  return search;
}

export const subscriber: Family = {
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
