import { RestV2 } from "@/api";
import { FILTER_LOAD_DICTIONARIE_BRANDS_FAILD } from "@/modules/filter/types";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { Operation, PlainAction } from "@/store/types";
import { filterActions } from ".";

const request = jest.spyOn(RestV2, "request");
let passed: PlainAction[];
let store: ReturnType<typeof makeTestStore>;
const load = async (name: "onLoadBrand" | "onLoadDictionaryList" | "onSearchOption", answer: unknown) => {
  request.mockResolvedValue(answer);
  const operation: Operation = filterActions[name]({}, getMethods());
  await store.dispatch(operation);
  return store.getState().dictionaries;
};

beforeEach(() => {
  passed = [];
  store = makeTestStore({ analytics: (action) => passed.push(action) });
});

test("brands that are no longer offered stay known, without cars; a failed load changes nothing", async () => {
  const generation = { id: 100, name: "II", cars_count: 3, start_year: 2015, end_year: 0, preview_url: "p.png" };
  const model = { id: 10, name: "Rio", cars_count: 3, generations: [generation] };
  const kia = { id: 1, name: "Kia", cars_count: 3, models: [model] };
  await load("onLoadBrand", { list: [kia, { id: 2, name: "Lada", cars_count: 5 }] });
  const known = await load("onLoadBrand", { list: [{ ...kia, cars_count: 4 }] });
  expect(known.brands).toEqual({
    1: { id: "1", name: "Kia", cars_count: 4, isLoad: true },
    2: { id: "2", name: "Lada", cars_count: 0, isLoad: true },
  });
  expect(known.models[10]).toMatchObject({ id: 10, brand_id: "1" });
  expect(known.generations[100]).toMatchObject({ folder_id: 100, model_id: "10", startYear: 2015, endYear: null });

  request.mockRejectedValue(new Error("offline"));
  await store.dispatch(filterActions.onLoadBrand({}, getMethods()));
  expect(store.getState().dictionaries).toBe(known);
  expect(passed.at(-1)).toEqual({
    type: FILTER_LOAD_DICTIONARIE_BRANDS_FAILD,
    payload: { brandsSearch: { 1: known.brands[1] }, modelsSearch: known.models, generationsSearch: known.generations },
  });
});

test("the constants come by alias, discounts by label and model; they may be missing", async () => {
  const discounts = [{ model_name: "Rio", discount: 5 }];
  const answer = [
    {
      id: 1,
      alias: "label.discount",
      value: {
        data: [{ label_code: "sale", discounts }, { label_code: "new", discounts: null }, { is_active: false }],
      },
    },
    { id: 2, alias: "landing.tesla", label: "Tesla", value: { title: "old", text: "t" }, title: "new" },
  ];
  const known = await load("onLoadDictionaryList", answer);
  expect(known.constantsSupport).toEqual({
    "label.discount": expect.objectContaining({ value: { sale: { Rio: 5 }, new: {} } }),
    "landing.tesla": { id: 2, alias: "landing.tesla", label: "Tesla", value: { title: "new", text: "t" } },
  });
  expect(known.tesla).toEqual({ title: "old", text: "t" });
  const { constantsSupport } = await load("onLoadDictionaryList", answer.slice(1));
  expect(constantsSupport).toEqual({
    "label.discount": expect.objectContaining({ value: {} }),
    "landing.tesla": known.constantsSupport["landing.tesla"],
  });
});

test("options carry the group that they stand in", async () => {
  const group = { group_id: 1, group_name: "Комфорт" };
  const { options } = await load("onSearchOption", { list: [{ ...group, options: [{ id: 5, name: "Люк" }] }] });
  expect(options).toEqual({ 5: { ...group, id: 5, name: "Люк" } });
});
