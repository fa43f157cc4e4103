import { list, listOrEmpty, number, or, record, text } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import { answering, given, JAVASCRIPT, post } from "../endpoint";
import { Car, CarSelection, type Id, NamedItem, SearchSubscription, type ServerFilter } from "../records";

/** Prices count as the user sees them, unless the filter says otherwise itself. */
const withPriceRule = (filter?: ServerFilter): ServerFilter => ({
  use_calculated_price: Config.config.boolean.useCalculatedPriceInFilter,
  ...filter,
});

interface CarQuery {
  page?: Id;
  perPage?: Id;
  filter?: ServerFilter;
  sort_by?: string;
  sort_asc?: boolean;
}

export const getCars = answering(
  record({ results: listOrEmpty(Car), total: or(number, 0), total_s: or(text, "") }),
  post<CarQuery>("/searcher/getCars", {
    contentType: JAVASCRIPT,
    isShared: true,
    isCancellable: true,
    body: ({ page, perPage, filter, sort_by, sort_asc }) => ({
      page: page ? Number(page) : undefined,
      per_page: perPage ? Number(perPage) : undefined,
      filter: withPriceRule(filter),
      sort_by: given(sort_by),
      sort_asc: given(sort_asc),
    }),
  }),
);

/** Counts of offers have a name of their own: a list and the count of a form never cancel each other. */
export const onCheckCars = getCars;

export const getCar = answering(
  record({ car: Car }),
  post<{ id?: Id; uuid?: string }>("/searcher/getCar", {
    contentType: JAVASCRIPT,
    isShared: true,
    body: ({ id, uuid }) => ({ id: given(id), uuid: given(uuid) }),
  }),
);

const Hint = record({ title: text }, { brand_id: number, model_id: number, folder_id: number, cars_count: number });

export const suggestHints = answering(
  record({ hints: list(Hint) }, { total: number }),
  post<{ text: string }>("/searcher/suggestHints", {
    contentType: JAVASCRIPT,
    isShared: true,
    isCancellable: true,
    body: ({ text }) => ({ text }),
  }),
);

const Generation = record(
  { id: number, name: or(text, "") },
  { cars_count: number, start_year: number, end_year: number, preview_url: text },
);
const Model = record({ id: number, name: text }, { cars_count: number, generations: list(Generation) });
const Brand = record({ id: number, name: text }, { cars_count: number, models: list(Model) });

interface BrandQuery {
  name?: string;
  deep_search?: boolean;
  recursive_load?: boolean;
  ignore_cars_count?: boolean;
  domestic?: boolean;
}

export const getBrands = answering(
  record({ list: listOrEmpty(Brand) }),
  post<BrandQuery>("/searcher/getBrands", {
    isShared: true,
    isCancellable: true,
    body: ({ name, deep_search, recursive_load, ignore_cars_count, domestic }) => ({
      name: given(name),
      deep_search: given(deep_search),
      recursive_load: given(recursive_load),
      ignore_cars_count: Boolean(ignore_cars_count),
      domestic,
    }),
  }),
);

export const getGenerations = post<{ modelId?: Id; name?: string; folder_ids?: Id[] }>("/searcher/getGenerations", {
  body: ({ modelId, name, folder_ids }) => ({
    model_id: modelId ? Number(modelId) : undefined,
    name: given(name),
    folder_ids: given(folder_ids),
  }),
});

const Region = record({ id: number, name: text, cities: or(list(NamedItem), []) });

export const getRegions = answering(
  record({ list: list(Region) }),
  post<{ name?: string }>("/searcher/getRegions", { isShared: true, body: ({ name }) => ({ name: given(name) }) }),
);

export const getLocalities = post<{ name?: string }>("/searcher/getLocalities", {
  isShared: true,
  isCancellable: true,
  body: ({ name }) => ({ name: given(name) }),
});

export const getSimilarCars = answering(
  record({ result: list(text) }),
  post<{ uuid?: string; user_id?: Id }>("/searcher/getSimilarCars", {
    isShared: true,
    isCancellable: true,
    body: ({ uuid, user_id }) => ({ uuid: given(uuid), user_id: given(user_id) }),
  }),
);

export const getCarsSelections = answering(
  record({ selections: listOrEmpty(CarSelection) }),
  post<{ limit?: number }>("/searcher/getCarsSelections", { jwt: "ifAny", body: ({ limit }) => ({ limit }) }),
);

const signed = { contentType: JAVASCRIPT, jwt: "always" } as const;

export const addSearchSub = answering(
  record({ search_subscription: SearchSubscription }),
  post<{ notify_type: string; search_filter: ServerFilter; title: string }>("/subscriber/addSearchSub", {
    ...signed,
    body: ({ notify_type, search_filter, title }) => ({
      notify_type,
      search_filter: withPriceRule(search_filter),
      title,
    }),
  }),
);

export const updateSearchSub = post<{ notify_type: string; id: Id; title: string }>("/subscriber/updateSearchSub", {
  ...signed,
  body: ({ notify_type, id, title }) => ({ notify_type, id, title }),
});

export const getSearchSubs = answering(
  record({ search_subscriptions: listOrEmpty(SearchSubscription) }),
  post("/subscriber/getSearchSubs", { ...signed, body: () => ({}) }),
);

export const deleteSearchSub = post<{ id: Id }>("/subscriber/deleteSearchSub", {
  ...signed,
  body: ({ id }) => ({ id }),
});

export const readSearchSub = post<{ id: Id }>("/subscriber/readSearchSub", { ...signed, body: ({ id }) => ({ id }) });

export const getSearchSubTitle = answering(
  record({ title: or(text, "") }),
  post<{ search_filter: ServerFilter }>("/subscriber/getSearchSubTitle", {
    ...signed,
    body: ({ search_filter }) => ({ search_filter }),
  }),
);
