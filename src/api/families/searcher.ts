import { Config } from "@/services/Config";
import { type Endpoint, given, JAVASCRIPT, post } from "../endpoint";
import type { Car, CarSelection, Id, SearchSubscription, ServerFilter } from "../records";
import { transformAutoVideo } from "../transform";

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
interface CarPage {
  results: Car[];
  total: number;
  total_s: string;
}

const withVideos = (car: Car): Car => ({
  ...car,
  videos: (car.videos ?? []).map(transformAutoVideo).filter((video) => video !== undefined),
});

const findCars = post<CarQuery, CarPage>("/searcher/getCars", {
  contentType: JAVASCRIPT,
  isCancellable: true,
  body: ({ page, perPage, filter, sort_by, sort_asc }) => ({
    page: page ? Number(page) : undefined,
    per_page: perPage ? Number(perPage) : undefined,
    filter: withPriceRule(filter),
    sort_by: given(sort_by),
    sort_asc: given(sort_asc),
  }),
});

export const getCars: Endpoint<CarQuery, CarPage> = async (params) => {
  const result = await findCars(params);
  if (!result.ok || !Array.isArray(result.data.results)) return result;
  return { ok: true, data: { ...result.data, results: result.data.results.map(withVideos) } };
};

/** Counts offers. Under a name of its own, so that counting and listing don't cancel each other. */
export const onCheckCars = getCars;

const findCar = post<{ id?: Id; uuid?: string }, { car: Car }>("/searcher/getCar", {
  contentType: JAVASCRIPT,
  body: ({ id, uuid }) => ({ id: given(id), uuid: given(uuid) }),
});

export const getCar: typeof findCar = async (params) => {
  const result = await findCar(params);
  if (!result.ok || !result.data.car) return result;
  return { ok: true, data: { ...result.data, car: withVideos(result.data.car) } };
};

interface Hint {
  title: string;
  brand_id?: number;
  model_id?: number;
  folder_id?: number;
  cars_count?: number;
}

export const suggestHints = post<{ text: string }, { hints: Hint[]; total?: number }>("/searcher/suggestHints", {
  contentType: JAVASCRIPT,
  isCancellable: true,
  body: ({ text }) => ({ text }),
});

interface Generation {
  id: number;
  name: string;
  cars_count?: number;
  start_year?: number;
  end_year?: number;
  preview_url?: string;
}
interface Model {
  id: number;
  name: string;
  cars_count?: number;
  generations?: Generation[];
}
interface Brand {
  id: number;
  name: string;
  cars_count?: number;
  models?: Model[];
}
interface BrandQuery {
  name?: string;
  deep_search?: boolean;
  recursive_load?: boolean;
  ignore_cars_count?: boolean;
  domestic?: boolean;
}

export const getBrands = post<BrandQuery, { list: Brand[] }>("/searcher/getBrands", {
  isCancellable: true,
  body: ({ name, deep_search, recursive_load, ignore_cars_count, domestic }) => ({
    name: given(name),
    deep_search: given(deep_search),
    recursive_load: given(recursive_load),
    ignore_cars_count: Boolean(ignore_cars_count),
    domestic,
  }),
});

export const getGenerations = post<{ modelId?: Id; name?: string; folder_ids?: Id[] }>("/searcher/getGenerations", {
  body: ({ modelId, name, folder_ids }) => ({
    model_id: modelId ? Number(modelId) : undefined,
    name: given(name),
    folder_ids: given(folder_ids),
  }),
});

interface Region {
  id: number;
  name: string;
  cities: { id: number; name: string }[];
}

export const getRegions = post<{ name?: string }, { list: Region[] }>("/searcher/getRegions", {
  body: ({ name }) => ({ name: given(name) }),
});

export const getLocalities = post<{ name?: string }>("/searcher/getLocalities", {
  isCancellable: true,
  body: ({ name }) => ({ name: given(name) }),
});

export const getSimilarCars = post<{ uuid?: string; user_id?: Id }, { result: string[] }>("/searcher/getSimilarCars", {
  isCancellable: true,
  body: ({ uuid, user_id }) => ({ uuid: given(uuid), user_id: given(user_id) }),
});

export const getCarsSelections = post<{ limit?: number }, { selections: CarSelection[] }>(
  "/searcher/getCarsSelections",
  { jwt: "ifAny", body: ({ limit }) => ({ limit }) },
);

const signed = { contentType: JAVASCRIPT, jwt: "always" } as const;

export const addSearchSub = post<
  { notify_type: string; search_filter: ServerFilter; title: string },
  { search_subscription: SearchSubscription }
>("/subscriber/addSearchSub", {
  ...signed,
  body: ({ notify_type, search_filter, title }) => ({
    notify_type,
    search_filter: withPriceRule(search_filter),
    title,
  }),
});

export const updateSearchSub = post<{ notify_type: string; id: Id; title: string }>("/subscriber/updateSearchSub", {
  ...signed,
  body: ({ notify_type, id, title }) => ({ notify_type, id, title }),
});

export const getSearchSubs = post<object, { search_subscriptions: SearchSubscription[] }>("/subscriber/getSearchSubs", {
  ...signed,
  body: () => ({}),
});

export const deleteSearchSub = post<{ id: Id }>("/subscriber/deleteSearchSub", {
  ...signed,
  body: ({ id }) => ({ id }),
});

export const readSearchSub = post<{ id: Id }>("/subscriber/readSearchSub", { ...signed, body: ({ id }) => ({ id }) });

export const getSearchSubTitle = post<{ search_filter: ServerFilter }, { title: string }>(
  "/subscriber/getSearchSubTitle",
  { ...signed, body: ({ search_filter }) => ({ search_filter }) },
);
