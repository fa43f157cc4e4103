/** @jest-environment node */
import { startForTest } from "../testing";
import { findMisfits, pathsOf } from "./answer";
import { market } from "./market";

const filter = { use_calculated_price: true };
const around = { ...filter, city_id: [101], geo_distance: { value: 500, unit: "km" } };
const CALLS: [name: string, path: string, body?: object][] = [
  ["getCars", "/searcher/getCars", { per_page: 400, filter }],
  ["getCars", "/searcher/getCars", { filter: around }],
  ["getCars", "/searcher/getCars", { filter: { ...filter, price_to: 1 } }],
  ["suggestHints", "/searcher/suggestHints", { text: "bmw x5 g" }],
  ["suggestHints", "/searcher/suggestHints", { text: "" }],
  ["getBrands", "/searcher/getBrands", { recursive_load: true, ignore_cars_count: false }],
  ["getBrands", "/searcher/getBrands", { name: "ы", ignore_cars_count: true }],
  ["getRegions", "/searcher/getRegions"],
  ["getCarsSelections", "/searcher/getCarsSelections"],
  ["getModelsCatalog", "/catalog/getModels", { brand_id: 1 }],
  ["getGenerationsCatalog", "/catalog/getGenerations", { model_id: 101 }],
  ["getDictionaries", "/catalog/getDictionaries", { dict_type: "car_add_form" }],
  ["getOptions", "/catalog/getOptions", { is_add_form_options: true }],
  ["getDeliveryTariffs", "/catalog/getDeliveryTariffs", { from: 101 }],
  ["catalogGetCities", "/catalog/getCities", { name: "", is_add_form_city: true }],
  ["getCarUnpublishReasons", "/catalog/getCarUnpublishReasons"],
  ["getCatalogByPartnerCar", "/catalog/getCatalogByPartnerCar", { brand: "BMW", model: "X5", partner: "finara" }],
  ["getPartners", "/feedloader/api/getPartners"],
  ["getCurrentCity", "/geo/getCurrentCity"],
  ["getFavoriteCars", "/favorites/getFavoriteCars"],
  ["getSearchSubTitle", "/subscriber/getSearchSubTitle", { search_filter: filter }],
  ["addSearchSub", "/subscriber/addSearchSub", { notify_type: "never", search_filter: around, title: "Рядом" }],
  ["getSearchSubs", "/subscriber/getSearchSubs"],
  ["getComplaintReasons", "/carfeedback/getComplaintReasons"],
  ["getUserReports", "/autohistory/getUserReports"],
];

let stand: Awaited<ReturnType<typeof startForTest>>;
beforeAll(async () => {
  stand = await startForTest();
});
afterAll(() => stand.close());

test("the servers of search, catalogue, favourites and reports answer as the product's do, with all that these tell", async () => {
  const user = await stand.signIn("79000000001");
  const told = new Map<string, Set<string>>();
  async function ask(name: string, path: string, body?: object) {
    const asGuest = await stand.post(path, body);
    const { status, data, error } = asGuest.status === 401 ? await user.post(path, body) : asGuest;
    expect([name, status, error]).toEqual([name, 200, undefined]);
    expect([name, ...new Set(findMisfits(market[name] ?? { whole: {} }, data))]).toEqual([name]);
    told.set(name, new Set([...(told.get(name) ?? []), ...pathsOf(data)]));
    return data;
  }
  for (const call of CALLS) await ask(...call);

  const { results } = await ask("getCars", "/searcher/getCars", {
    per_page: 400,
    filter: { ...filter, is_new: false },
  });
  for (const { uuid } of results) {
    await ask("getCar", "/searcher/getCar", { uuid });
    await ask("getCarReport", "/autohistory/getCarReport", { uuid });
  }
  await ask("getSimilarCars", "/searcher/getSimilarCars", { uuid: results[0].uuid });
  const { reports } = await ask("getUserReports", "/autohistory/getUserReports");
  for (const { id } of reports) await ask("getUserReport", "/autohistory/getUserReport", { report_id: id });

  // No filter sets everything, photos of documents aren't for everybody, and some records are told in several places. The
  // free report leaves out what the other one is sold for.
  const isRare = (path: string) =>
    /filter\.(?!filter$)|\.(front|back)\b|^(getCar|getUserReport|addSearchSub) |selections.*results/.test(path) ||
    /^getCarReport report\.(pledges|restrictions|mileages|fines)/.test(path);
  const untold = [...told].flatMap(([name, paths]) =>
    pathsOf(market[name]?.whole)
      .filter((path) => !paths.has(path))
      .map((path) => `${name} ${path}`),
  );
  expect(untold.filter((path) => !isRare(path))).toEqual([]);
});
