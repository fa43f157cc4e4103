import { RestV2 } from "@/api";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { listcarActions } from "./actions";

const named = (id: number, name: string, others: object = {}) => ({ [id]: { id, name, ...others } });
const store = makeTestStore();
restoreSlices(store, {
  dictionaries: {
    brands: { ...named(5, "Альфа"), ...named(12, "Бета") },
    // The brand that comes first has a model of the same name.
    models: { ...named(3, "А1", { brand_id: "12" }), ...named(7, "А1", { brand_id: "5" }) },
    generations: named(31, "I", { brand_id: "5", model_id: "7" }),
  },
  dictionariesGeo: { cities: named(101, "Москва") },
});

const open = async (url: string, parameters: Record<string, unknown> = {}) => {
  const ending = new URL(url).pathname.split("/").at(-1) ?? "";
  await store.dispatch(
    listcarActions.onInitDeeplink({ infoUrl: { url, ending, parameters, isInApp: true } }, getMethods()),
  );
  return store.getState().searcher;
};
const HOST = "https://velora.test";
const alpha = { catalog: [{ brand_id: 5, model_id: [7], mode: "include" }] };
const moscow = { city_id: [101], region_id: [] };

test.each([
  [
    "/moskva/cars/used/alfa/a1",
    { priceTo: "1 000 000", media_source: "x" },
    { ...alpha, ...moscow, is_new: false, price_to: 1_000_000 },
  ],
  [
    "/cars/alfa/a1/new",
    { generation: 31 },
    { catalog: [{ brand_id: 5, model_id: [7], folder_id: [31], mode: "include" }], is_new: true },
  ],
  ["/cars/alfa", {}, { catalog: [{ brand_id: 5, mode: "include" }] }],
  ["/moskva/cars/beta", { type: "simple" }, { catalog: [{ brand_id: 12, mode: "include" }], ...moscow }],
  ["/app/search", { isNew: false, bodyTypes: "SUV", city: 101 }, { ...moscow, is_new: false, body_type_code: ["SUV"] }],
  ["/app/search", { isNew: true, rental_car: 1, from_label: "x" }, { is_new: true }],
  [
    "/cars/used",
    { catalog: 5, brand: [12, 999] },
    {
      catalog: [
        { brand_id: 12, mode: "include" },
        { brand_id: 999, mode: "include" },
      ],
      is_new: false,
    },
  ],
  [
    "/app/search",
    { priceTo: "дорого", year_from: { a: 1 }, isNew: "x", city_id: 101, catalog: [7, {}, { brand_id: 5, mode: 1 }] },
    { city_id: [101], catalog: [{ brand_id: 5, mode: "include" }] },
  ],
])("%s with %j is a search", async (path, parameters, filter) => {
  expect((await open(HOST + path, parameters)).filter).toEqual(filter);
});

test.each(["/cars/all/u-1", "/cars/u-1", "/moskva/cars/u-1?type=simple"])("%s is a car", async (path) => {
  const parameters: Record<string, string> = path.includes("type") ? { type: "simple" } : {};
  expect((await open(HOST + path, parameters)).openCarId).toBe("u-1");
});

test("a link into a city waits until the cities are known", async () => {
  const { dictionariesGeo } = store.getState();
  restoreSlices(store, { dictionariesGeo: { cities: {} } });
  const list = [{ id: 1, name: "Москва", cities: [{ id: 101, name: "Москва" }] }];
  const request = jest.spyOn(RestV2, "request").mockResolvedValue({ list });
  expect((await open(`${HOST}/moskva/cars/new`)).filter).toEqual({ ...moscow, is_new: true });
  request.mockRestore();
  restoreSlices(store, { dictionariesGeo });
});

test("a link that needs what can't be loaded is given up", async () => {
  const request = jest.spyOn(RestV2, "request").mockRejectedValue(new Error("offline"));
  jest.useFakeTimers();
  const opening = expect(open(`${HOST}/category/7`)).rejects.toThrow("could not be loaded");
  await jest.advanceTimersByTimeAsync(60_000);
  await opening;
  expect(request).toHaveBeenCalledTimes(6);
  jest.useRealTimers();
});
