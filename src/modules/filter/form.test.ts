import type { ServerFilter } from "@/api";
import { geoRadiusList } from "@/library/constants/cars";
import { convertCatalogToServerFormat } from "@/library/Utils/catalogue";
import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slNewPropertyFilter } from "@/store/selectors/filter";
import { createRangeSliderValues, getFilter } from "./getFilter";
import { slFilterFieldsConfig } from "./selectors/fields";
import { slChangedSearch, slFirstChanges, slGlobalFilter } from "./selectors/form";
import { FILTER_SET_PARAMS, type FilterFormValues } from "./types";

const coded = (...codes: string[]) =>
  Object.fromEntries(codes.map((code, place) => [place + 1, { id: place + 1, name: code.toLowerCase(), code }]));
const model = (id: number, brand_id: number) => ({ id, name: `m${id}`, brand_id: String(brand_id) });
const generation = (id: number, model_id: number) => ({ id, name: "I", model_id: String(model_id) });
const keyed = (items: { id: number }[]) => Object.fromEntries(items.map((item) => [item.id, item]));
const region = (id: number, ...cities: number[]) => ({
  id,
  name: `r${id}`,
  cities: cities.map((city) => ({ id: city, name: `c${city}`, regionId: id })),
});

const store = makeTestStore();
restoreSlices(store, {
  dictionaries: {
    // The ids of brands and of models are counted apart: some are equal.
    brands: keyed([{ id: 5 }, { id: 12 }]),
    models: keyed([model(5, 5), model(7, 5), model(8, 5), model(9, 12)]),
    generations: keyed([generation(31, 7), generation(32, 7), generation(40, 9)]),
    colors: coded("RED", "DARK_BLUE"),
    bodyTypes: coded("SEDAN", "SUV"),
    engineTypes: coded("PETROL"),
    transmissions: coded("AT", "MT"),
    transmissionDrives: coded("4WD"),
    steeringWheels: coded("LEFT"),
    contactTypes: coded("dealer"),
    ownerCountTypes: coded("one"),
    options: keyed([{ id: 3 }, { id: 4 }]),
  },
  dictionariesGeo: { regions: keyed([region(1, 101, 102), region(2, 201)]) },
});
/** A filter as the form shows it. */
function show(filter: ServerFilter): FilterFormValues {
  store.dispatch({ type: FILTER_SET_PARAMS, payload: { filter } });
  return slGlobalFilter(store.getState());
}

/** The search once these fields were changed in the form. */
function change(filter: ServerFilter, changes: FilterFormValues = {}): ServerFilter {
  store.dispatch({ type: FILTER_SET_PARAMS, payload: { filter } });
  return slChangedSearch(store.getState(), changes);
}

test("a link may bring anything as a filter: single values count as lists, the rest as nothing", () => {
  const strange = {
    catalog: 5,
    color_code: "RED",
    option_ids: { a: 1 },
    city_id: 101,
    geo_distance: 50,
    price_from: [],
  };
  const { color, brand, option, region: places } = show(strange);
  expect([color?.type, brand, option?.type]).toMatchObject([{ 1: { code: "RED" } }, {}, {}]);
  expect(Object.keys(places?.regionList ?? {})).toEqual(["101"]);
  expect(slNewPropertyFilter(store.getState())).toBe(2);
  expect(show({ catalog: [null, 7, { brand_id: 5, model_id: "7" }] }).brand).toMatchObject({
    modelList: { "7-include": { id: "7", brand_id: "5" } },
  });
});

test("what goes through the form comes out the same, whatever it holds", () => {
  let seed = 1;
  const random = (limit: number) => {
    seed = (seed * 16807) % 2147483647;
    return seed % limit;
  };
  const some = <T>(items: T[]) => items.filter(() => random(2));
  const range = (key: string, most: number) => {
    const from = random(3) * Math.round(most / 4);
    const to = random(2) * most;
    return { ...(from && { [`${key}_from`]: from }), ...(to && { [`${key}_to`]: to }) };
  };
  const optional = (entries: [string, unknown][]) =>
    Object.fromEntries(some(entries).filter(([, value]) => !Array.isArray(value) || value.length > 0));

  for (let round = 0; round < 300; round += 1) {
    const filter = {
      ...range("price", 4_000_000),
      ...range("year", 2020),
      ...range("mileage", 400_000),
      ...range("engine_power", 400),
      ...range("engine_capacity", 8000),
      ...optional([
        ["is_new", random(2) === 0],
        ["domestic", random(2) === 0],
        ["color_code", some(["RED", "DARK_BLUE"])],
        ["body_type_code", some(["SEDAN", "SUV"])],
        ["engine_type_code", ["PETROL"]],
        ["transmission_code", some(["AT", "MT"])],
        ["transmission_drive_code", ["4WD"]],
        ["wheel_code", "LEFT"],
        ["contact_type", "dealer"],
        ["owners_count_type", "one"],
        ["option_ids", some([3, 4])],
        ["max_monthly_payment", 1 + random(90_000)],
        ["city_id", some([101, 102, 201])],
        ["has_video", true],
        ["has_warranty", true],
        ["no_mileage_in_russia", true],
        ["is_velora_car", true],
        ["use_calculated_price", random(2) === 0],
        ["label_code", ["SALE"]],
        ["partner_name", "Бета"],
        ["published_only", false],
      ]),
      ...optional([
        [
          "catalog",
          some<object>([
            { brand_id: 5, model_id: [7], folder_id: [31, 32], mode: "include" },
            { brand_id: 5, model_id: [5, 8], mode: "include" },
            { brand_id: 5, mode: "exclude" },
            { brand_id: 12, model_id: [9], mode: "exclude" },
          ]),
        ],
      ]),
    };
    const sorted = ({ catalog, ...others }: Record<string, unknown>) => ({
      ...others,
      catalog: new Set(Array.isArray(catalog) ? catalog : []),
    });
    const touched = change(filter, show(filter));
    expect(sorted(touched)).toEqual(sorted(filter));
    expect(change(touched, show(touched))).toEqual(touched);
    expect(change(filter)).toEqual(filter);
  }
});

test("a radius belongs to a single city; a region is the list of its cities", () => {
  const around = { geo_distance: { value: 50, unit: "km" } };
  expect(getFilter(show({ city_id: [101], ...around })).filter).toEqual({ city_id: [101], ...around });
  expect(getFilter({ ...show({ city_id: [101] }), radius: 0 }).filter).toEqual({ city_id: [101] });
  expect(getFilter(show({ region_id: [1], ...around })).filter).toEqual({ city_id: [101, 102] });
  restoreSlices(store, { options: { radius: geoRadiusList.at(-1) } });
  expect([show({ city_id: [101] }).radius, show({}).radius]).toEqual([0, geoRadiusList.at(-1)?.id]);
  expect(change({ region_id: [1], color_code: ["NEW"] }, { age: { id: 2 } })).toEqual({
    region_id: [1],
    color_code: ["NEW"],
    is_new: true,
  });
});

test("typed ranges may be in the wrong order, with words and spaces", () => {
  const price = { startValue: "от 2 000 000 ₽", endValue: "1 000 000" };
  expect(getFilter({ price, year: { startValue: "с 2010", endValue: "" } }).filter).toEqual({
    price_from: 1_000_000,
    price_to: 2_000_000,
    year_from: 2010,
  });
  expect(createRangeSliderValues("year", { startValue: 0, endValue: 0 })({ year_to: 2015 })).toEqual({ year_to: 2015 });
});

test("a chosen value without a code restricts nothing", () => {
  const type = { 1: { id: 1, code: "SEDAN" }, 2: { id: 2 } };
  const { filter } = getFilter({ body: { type }, color: { type: { 2: { id: 2 } } } });
  expect(filter).toEqual({ body_type_code: ["SEDAN"] });
});

test("a search begins with the payment that the bank has approved; none is added to one that stands, or unseen", () => {
  restoreSlices(store, { user: { creditLimitPotential: { amount: 15_000.4 } } });
  const begin = (filter: ServerFilter) => {
    store.dispatch({ type: FILTER_SET_PARAMS, payload: { filter } });
    return change(filter, slFirstChanges(store.getState()));
  };
  const city = { city_id: [101], geo_distance: { value: 50, unit: "km" } };
  expect(begin({ ...city, price_to: 0, wheel_code: "" })).toEqual({ ...city, max_monthly_payment: 15_000 });
  expect(begin({ is_new: false })).toEqual({ is_new: false });
  jest.replaceProperty(Config.config.boolean, "isCreditFieldInFilter", false);
  restoreSlices(store, { app: { config: {} } });
  expect(begin({})).toEqual({});
  expect(slFilterFieldsConfig(store.getState()).map(({ name }) => name)).not.toContain("credit");
  jest.restoreAllMocks();
});

test("models whose generations are chosen stand for these, each brand in either mode on its own", () => {
  const item = (id: number, brand_id: number, model_id?: number) => ({
    id: String(id),
    brand_id: String(brand_id),
    ...(model_id && { model_id: String(model_id) }),
    mode: "include" as const,
  });
  const { catalog } = convertCatalogToServerFormat({
    brandList: { x: { id: "5", mode: "exclude" }, y: { id: "5", mode: "include" } },
    modelList: { a: item(30, 5), b: item(20, 5) },
    generationList: { c: item(7, 5, 40), d: item(3, 5, 40) },
  });
  expect(catalog).toEqual([
    { brand_id: 5, mode: "exclude" },
    { brand_id: 5, model_id: [40], folder_id: [3, 7], mode: "include" },
    { brand_id: 5, model_id: [20, 30], mode: "include" },
  ]);
});
