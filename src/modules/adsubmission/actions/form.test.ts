import { holdRequests } from "@/start/testRequests";
import { makeTestStore, restoreSlices, send } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { slEnteredAd } from "@/store/selectors/ad";
import type { AppStore } from "@/store/types";
import {
  slAdFormInitValues,
  slAdGenerationList,
  slAdModelList,
  slAdOptionList,
  slAdRegionList,
  slAdYearList,
  slFieldConfiguration,
} from "../selectors";
import type { AdCar } from "../types";
import { adsubmissionActions as sell } from "./index";

const func = getMethods();
const thisYear = new Date().getFullYear();
let store: AppStore;
let requests: ReturnType<typeof holdRequests>;

beforeEach(() => {
  store = makeTestStore();
  restoreSlices(store, { options: { isAuth: true }, ad: { targetInfoAd: { car_id: 7, data: {} } } });
  requests = holdRequests();
});

const data = () => slEnteredAd(store.getState()).data;
const select = (field: string, value: unknown) => {
  const callback = jest.fn();
  void store.dispatch(sell.onSelectValue({ field, value, callback }, func));
  return callback.mock.lastCall?.[0].map(({ id }: { id: string }) => id);
};

test.each<[string, unknown, object]>([
  ["year", { id: "2018", title: "2018" }, { year: 2018 }],
  ["body", { id: "SUV", title: "Внедорожник" }, { body: { code: "SUV", name: "Внедорожник" } }],
  ["wheel", { id: "LEFT", text: "Левый" }, { wheel: { code: "LEFT", name: "Левый" } }],
  ["seat_count", { id: 7, text: "7+" }, { seat_count: 7 }],
  ["engine_capacity", "1.6", { engine_capacity: 1600 }],
  ["engine_capacity", "", { engine_capacity: 0 }],
  ["mileage", "45 000", { mileage: 45_000 }],
  ["generation", { id: "ALL", title: "Нет поколения" }, { folder: {} }],
  ["stateStatus", { id: "BROKEN", title: "Не на ходу", isNotValid: true }, {}],
  ["engine", { id: "PETROL", title: "Бензин" }, {}],
])("the form's %s %j is kept as %j", (field, value, kept) => {
  select(field, value);
  expect(data()).toEqual(kept);
  expect(requests.waiting).toEqual([]);
});

test("a brand leads to its models, a model to its generations, a generation to its years", async () => {
  expect(select("brand", { id: "3", title: "Лада" })).toEqual([]);
  // The search knows models, too, but not all of them, and not their years.
  const modelsList = { 5: { id: 5, name: "Гранта", brand_id: "3" }, 6: { id: 6, name: "Рио", brand_id: "4" } };
  send(store, "Filter/FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS", {
    ...{ brandsList: {}, modelsList, generationsList: {} },
    ...{ brandsSearch: {}, modelsSearch: {}, generationsSearch: {} },
  });
  const models = requests.take("getModelsCatalog");
  expect(models.params).toEqual({ brandId: 3 });
  const list = [
    { id: 9, name: "Нива" },
    { id: 5, name: "Гранта", start_year: 2011 },
  ];
  await models.answer({ list });
  const [model, ...others] = slAdModelList(store.getState());
  expect([model, others.length]).toEqual([{ id: "5", title: "Гранта", start_year: 2011 }, 1]);

  expect(select("model", model)).toEqual([]);
  expect(slAdGenerationList(store.getState())).toMatchObject([{ id: "ALL" }]);
  expect(slAdYearList(store.getState()).map(({ id }) => Number(id))).toEqual(
    Array.from({ length: thisYear - 2010 }, (_, place) => 2011 + place),
  );
  const generation = { model_id: 5, name: "I" };
  await requests.take("getGenerationsCatalog").answer({
    list: [
      { ...generation, folder_id: 8, name: "II", start_year: thisYear - 1, end_year: 0 },
      { ...generation, folder_id: 2, start_year: 2011, end_year: 2013 },
    ],
  });
  const [latest, first] = slAdGenerationList(store.getState());
  expect([latest.title, first.title]).toEqual([`II [${thisYear - 1}-${thisYear}]`, "I [2011-2013]"]);
  expect(select("generation", latest)).toEqual([String(thisYear - 1), String(thisYear)]);
  expect(select("generation", first)).toEqual(["2011", "2012", "2013"]);
  expect(slAdYearList(store.getState())).toHaveLength(3);
});

test("what the check has found isn't asked for again, but a cleared field is", () => {
  const ids = () => slFieldConfiguration(store.getState()).map(({ id }) => id);
  expect(ids()).toHaveLength(18);
  const body = { code: "SUV", name: "Внедорожник" };
  const found = { brand: { id: 3, name: "Лада" }, model: { id: 5, name: "Гранта" }, folder: {}, year: 2018, body };
  restoreSlices(store, { ad: { isTypeAuto: true, targetInfoAd: { car_id: 7, data: { ...found, mileage: 0 } } } });
  expect(ids().slice(0, 2)).toEqual(["door_count", "seat_count"]);
  expect(ids()).toContain("mileage");
  select("model", undefined);
  select("generation", undefined);
  expect(ids().slice(0, 3)).toEqual(["model", "generation", "year"]);
  expect(slAdFormInitValues(store.getState())).toMatchObject({ brand: { id: "3" }, mileage: { value: "0" } });
  expect(slAdFormInitValues(store.getState())).not.toHaveProperty("model");
});

test("moderators' remarks stand at their fields until those are saved again, or the moderators have new ones", async () => {
  const review_data = { folder: { message: " Другое " }, price: { message: "Дорого" } };
  const data = { folder: { id: 2, name: "I" } };
  const rejected = { car_id: 7, data, moderation_status: "done", last_review_result: "rejected", review_data };
  const remark = () => slAdFormInitValues(store.getState()).generation;
  send(store, "Adlist/AD_LIST_OPEN_AD_EDIT", { targetAd: rejected });
  expect(remark()).toMatchObject({ isNotValid: true, notValidComment: "Другое" });
  select("generation", { id: "3", title: "II" });
  await store.dispatch(sell.onSaveFormData({ values: {} }, func));
  const load = (ad: AdCar) => send(store, "Adlist/AD_LIST_UPDATE_TOP_AD_SUCCESS", { cars: { 7: ad } });
  load(rejected);
  expect(remark()).toMatchObject({ isNotValid: false });
  load({ ...rejected, moderation_status: "in_progress" });
  load(rejected);
  expect(remark()).toMatchObject({ isNotValid: true });
});

test("cities come in the server's order, with their region where there are two; equipment in its groups", async () => {
  void store.dispatch(sell.onSearchRegion({ text: " ки " }, func));
  const search = requests.take("catalogGetCities");
  expect(search.params).toEqual({ name: "ки", is_add_form_city: true });
  const region = { name: "Удмуртия" };
  await search.answer({
    list: [
      { id: 9, name: "Кизнер", region },
      { id: 2, name: "Киров", has_name_dupe: true, region },
    ],
  });
  expect(slAdRegionList(store.getState()).map(({ title }) => title)).toEqual(["Кизнер", "Киров, Удмуртия"]);

  void store.dispatch(sell.onLoadOptions({}, func));
  const options = [
    { id: 12, name: "Люк" },
    { id: 5, name: "Кожа" },
  ];
  await requests.take("getOptions").answer({ list: [{ group_id: 7, group_name: "Салон", options }] });
  expect(slAdOptionList(store.getState())).toEqual([
    {
      id: 7,
      title: "Салон",
      data: [
        { id: 5, title: "Кожа" },
        { id: 12, title: "Люк" },
      ],
    },
  ]);
});
