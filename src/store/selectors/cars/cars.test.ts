import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slAutoListSearch, slFavorites, slListSearch } from "./lists";

const NBSP = "\u00a0";
const photo = (name: string) => ({ urls: { url_preview: name } });
const film = { type: "youtube", data: { urlPreview: "film", videoId: "v" } };
const audi = {
  id: 1,
  uuid: "a",
  idTime: 2,
  brand: "Audi",
  model: "A4",
  folder: { generation_name: "B9" },
  year: 2018,
  is_new: false,
  mileage: 45_000,
  price: 2_000_000,
  prices: { calculated: { value: 1_900_000, prefix: "от" } },
  loan_offer: { min_monthly_payment: 25_000 },
  transmission: "Автомат",
  transmission_code: "AT",
  transmission_drive: "Полный",
  engine_power: 190,
  engine_capacity: 1598,
  engine_type: "Бензин",
  body_type: "Седан",
  city: "Химки",
  geo_distance: { value: 20 },
  updated_at: "2027-01-02",
  images: [photo("1"), photo("2"), photo("3")],
  videos: [film],
  labels: [{ code: "SALE" }, { code: "HOT" }, { code: "UNKNOWN" }],
};
const bare = { id: 2, uuid: "b", idTime: 1, videos: [], brand: "Lada", is_new: true, mileage: 0, region: "Крым" };

const store = makeTestStore();
const constants = {
  "label.discount": { value: { SALE: { A4: 150_000 }, HOT: { X5: 1 } } },
  "label.sale": { value: { color: "ff0000", icon: "https://i" } },
};
const labelsTypes = {
  SALE: { code: "SALE", name: "Скидка", type: "TAG", weight: 1, color: "blue" },
  HOT: { code: "HOT", name: "Хит", type: "BADGE", weight: 5 },
};
restoreSlices(store, {
  dictionaries: { labelsTypes, constantsSupport: constants },
  dictionariesGeo: { cities: { 101: { id: 101, name: "Москва" }, 118: { id: 118, name: "Казань" } }, regions: {} },
  // The user lives elsewhere than the open list searches.
  options: { regionFilter: { region_id: [], city_id: [118] } },
  searcher: { carsFilter: { city_id: [101] } },
});
const show = (cars: object, others: object = {}) => restoreSlices(store, { searcher: { cars }, ...others });

test("a card tells what is known of a car, and nothing of what isn't", () => {
  const [second, first] = slAutoListSearch(show({ a: audi, c: { ...audi, uuid: "c" }, b: bare }));
  expect(first).toMatchObject({
    name: "Audi A4 B9",
    nameV2: "Audi A4 B9, 2018",
    price: `от 1${NBSP}900${NBSP}000`,
    priceV2: `1${NBSP}900${NBSP}000${NBSP}₽`,
    creditPrice: "25 000",
    mileage: "2018, 45 000 км, AT, Полный привод, 190 л.с., Бензин, Седан",
    city: "Химки (20 км от г. Москва)",
    cityV2: "Химки",
    charactersticsV2: [
      { id: "mileage", content: `45${NBSP}000 км` },
      { id: "transmission", content: "Автомат" },
      { id: "engine", content: "1.6/190 л.с./Бензин" },
      { id: "transmission_drive", content: "Полный привод" },
    ],
    bages: [{ title: `Скидка 150 000${NBSP}₽`, color: "#ff0000", icon: { uri: "https://i" } }],
    label: undefined,
    hasVideoInGallery: true,
  });
  expect(first.photoList.map(({ id }) => id)).toEqual(["0", "youtube-0", "1", "2"]);
  expect(second).toMatchObject({ mileage: "Новое авто", city: "Крым", photoList: [{ id: "0" }, { id: "1" }] });
  expect(second.charactersticsV2[0]).toEqual({ id: "mileage", label: "Новый" });
});

test("cards stay the same objects while their cars do, so that only new ones are drawn", () => {
  const card = slAutoListSearch(show({ a: audi })).at(-1);
  expect(slAutoListSearch(show({ b: bare })).at(-1)).toBe(card);
  const [favorite] = slAutoListSearch(show({}, { favorites: { cars: { a: audi } } })).slice(-1);
  expect([favorite.isFavorites, favorite === card]).toEqual([true, false]);
});

test("what changed since a saved search was last seen is new; recommendations follow the results", () => {
  const searchsub = {
    subs: { 7: { id: 7, last_seen_at: "2027-01-01", search_filter: { use_calculated_price: true } } },
  };
  const rows = slListSearch(show({}, { searchsub, searcher: { recommendations: { r: { ...bare, id: 9 } } } }));
  expect(rows.map((row) => ("isNewBadge" in row ? row.isNewBadge : row.id))).toEqual([
    false,
    true,
    "recommendationsTitle",
    false,
  ]);
  jest.replaceProperty(Config.config.boolean, "isListingRecommendationsEnabled", false);
  expect(slListSearch(restoreSlices(store, { app: { config: {} } }))).toHaveLength(2);
});

test("a favourite that was taken out stays in its place with an empty heart", () => {
  const state = restoreSlices(makeTestStore(), {
    favorites: { cars: { b: bare }, bufferDeleted: { a: audi } },
  });
  // How far away the first one stood was true of the search that found it.
  expect(slFavorites(state).map(({ uuid, isFavorites, city }) => [uuid, isFavorites, city])).toEqual([
    ["a", false, "Химки"],
    ["b", true, "Крым"],
  ]);
});
