import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import type { OpenCar } from "@/store/slices";
import { slFlyerForCar } from "./flyers";
import {
  slBuyoutBannerCardAuto,
  slKascoWidget,
  slSafeDealWidget,
  slTradeInWidget,
  slVeloraCarAdvantagesBanners,
  slWarrantyWidget,
} from "./offers";

const NBSP = "\u00a0";
const { boolean, other } = Config.config;

const constants = {
  "widget.kasco": { cost: "39000", percent: 15, text: "Пробег", link: "https://v/?a=1", items: [{ text: "Угон" }, 5] },
  "widget.safe_deal": { hint: "Счёт" },
  safe_deal: {
    items: [
      { car_price: 0, service_price: 1000 },
      { car_price: 1_000_000, service_price: 5000.4 },
    ],
  },
};
const show = (openCar: OpenCar, values: Record<string, object> = constants, slices: object = {}) =>
  restoreSlices(makeTestStore(), {
    searcher: { openCar },
    dictionaries: {
      constantsSupport: Object.fromEntries(Object.entries(values).map(([alias, value]) => [alias, { value }])),
    },
    ...slices,
  });

beforeEach(() => {
  jest.replaceProperty(Config.config, "boolean", { ...boolean, isKasco: true, isSafeDeal: true });
});
afterEach(() => jest.restoreAllMocks());

const dealer: OpenCar = { is_new: true, contact_type: "dealer" };

test("insurance by the kilometre is for new cars of dealers, while it has a price", () => {
  expect(slKascoWidget(show(dealer))).toEqual({
    item: { title: `от 39 000${NBSP}₽` },
    toolTip: { text: "Пробег", link: "https://v/?a=1&from_label=from_card_car" },
    list: [{ text: "Угон" }],
    badge: `Скидка на КАСКО до${NBSP}15%`,
  });
  expect(slKascoWidget(show(dealer, { "widget.kasco": { cost: 1, percent: 0 } }))).toMatchObject({
    badge: undefined,
    list: [],
    toolTip: { link: "" },
  });
  const others: OpenCar[] = [
    {},
    { ...dealer, is_new: false },
    { ...dealer, contact_type: "private_person" },
    { ...dealer, availability_code: "IN_STOCK_MANUFACTURER" },
  ];
  for (const car of others) expect(slKascoWidget(show(car))).toBeUndefined();
  expect(slKascoWidget(show(dealer, {}))).toBeUndefined();
  expect(slKascoWidget(show(dealer, { "widget.kasco": { cost: 0 } }))).toBeUndefined();
  Config.config.boolean.isKasco = false;
  expect(slKascoWidget(show(dealer))).toBeUndefined();
});

test.each([
  [1_000_000, "1 000"],
  [1_000_001, "5 000"],
  [0, "0"],
  [undefined, "0"],
])("a safe deal about a car for %p costs %s", (price, cost) => {
  const car = { price, contact_type: "private_person" };
  expect(slSafeDealWidget(show(car))).toMatchObject({ item: { title: `${cost}${NBSP}₽` }, toolTip: { text: "Счёт" } });
  expect(slSafeDealWidget(show(car, {}))).toMatchObject({ item: { title: `0${NBSP}₽` } });
  for (const seller of [{ contact_type: "dealer" }, { availability_code: "IN_STOCK_MANUFACTURER" }]) {
    expect(slSafeDealWidget(show({ ...car, ...seller }))).toBeUndefined();
  }
  Config.config.boolean.isSafeDeal = false;
  expect(slSafeDealWidget(show(car))).toBeUndefined();
});

test("of an exchange the saving is only named when the server says how much and in which colours", () => {
  const badge_color = { background_color: "#fff", text_color: "#000" };
  const nameOf = (tradein: OpenCar["tradein"]) => slTradeInWidget(show({ tradein }))?.badge?.name;
  expect(nameOf({ discount: { to: 330_000.6 }, badge_color })).toBe(`Выгода до${NBSP}330 001${NBSP}₽`);
  for (const part of [{}, { badge_color }, { discount: {}, badge_color }, { discount: { to: 5 } }]) {
    expect(slTradeInWidget(show({ tradein: part }))).toBeDefined();
    expect(nameOf(part)).toBeUndefined();
  }
  expect(slTradeInWidget(show({}))).toBeUndefined();
});

test("a warranty needs its label only, and a damaged list of advantages is none", () => {
  expect(slWarrantyWidget(show({ labels: [{ code: "WARRANTY" }] }, {}))).toEqual({ hint: undefined });
  expect(slWarrantyWidget(show({ labels: [{ code: "DELIVERY" }] }))).toBeUndefined();
  const alias = "infocar.velora_cars_advantages.banners";
  expect(slVeloraCarAdvantagesBanners(show({}, { [alias]: { banners: [{ id: 1 }, "x"] } }))).toEqual([{ id: 1 }]);
  expect(slVeloraCarAdvantagesBanners(show({}, { [alias]: { banners: "x" } }))).toEqual([]);
});

const regions = { 7: { id: 7, name: "Татарстан", cities: [{ id: 71, name: "Казань" }] } };

test.each<[string, object, OpenCar, object | undefined, boolean]>([
  ["the car is in a listed city", { cityIds: [71] }, { city_id: 71 }, undefined, true],
  ["the car is in a city of a listed region", { regionIds: [404, 7] }, { city_id: 71 }, undefined, true],
  ["the car's region is listed by name", { regionIds: [7] }, { city_id: 72, region: "Татарстан" }, undefined, true],
  ["the user is in a listed city", { cityIds: [5] }, {}, { id: 5, regionId: 1 }, true],
  ["the user is in a listed region", { regionIds: [1] }, {}, { id: 5, regionId: 1 }, true],
  ["both are elsewhere", { regionIds: [7], cityIds: [5] }, { city_id: 1 }, { id: 2, regionId: 3 }, false],
  ["no place is listed", {}, { city_id: 71 }, { id: 5, regionId: 1 }, false],
  ["it is switched off", { isShow: false, cityIds: [71] }, { city_id: 71 }, undefined, false],
])("whether the marketplace buys the user's car when %s", (_, places, car, currentUserLocation, isShown) => {
  const buyoutBannerCardAuto = { isShow: true, uri: "https://v/form", ...places };
  jest.replaceProperty(Config.config, "other", { ...other, buyoutBannerCardAuto });
  const slices = { dictionariesGeo: { regions }, options: { currentUserLocation } };
  expect(slBuyoutBannerCardAuto(show(car, {}, slices))).toEqual(isShown ? { uri: "https://v/form" } : undefined);
});

test("rules and texts of the card's flyers know its car; of two at one place the lighter one stands", () => {
  const flyer = (alias: string, position: number, weight: number, logic?: object) => ({
    id: alias,
    alias,
    weight,
    // biome-ignore lint/suspicious/noTemplateCurlyInString: the content service's own placeholder
    title: "${openCar.autoInfo.brand} от ${credit.minCreditRate} %",
    place: [{ name: "carInfo", position, logic }],
  });
  const banners = [
    flyer("light", 1, 1, { "openCar.creditWidget.isShow": ["true"], isShowCreditFlyer: ["false"] }),
    flyer("heavy", 1, 9),
    flyer("used", 2, 1, { "openCar.autoInfo.isNew": ["false"] }),
    ...[0, 1].map((turn) => flyer(`turn${turn}`, 3 + turn, 1, { randomain: [String(turn)] })),
  ];
  const shownFor = (id: number) => {
    const loans = {
      loan_offer: { min_monthly_payment: 9 },
      loan_offers: [{ interest_rate: 21 }, { interest_rate: 19.9 }],
    };
    const state = show({ ...dealer, ...loans, id, uuid: "a", brand: "Лада" }, {}, { promo: { banners } });
    return [...slFlyerForCar(state).values()].map(({ id: alias, title }) => `${alias}: ${title}`);
  };
  const [first, turn, ...rest] = shownFor(10);
  expect([first, rest]).toEqual(["light: Лада от 19,9 %", []]);
  // The next car gets the other one.
  expect([turn, shownFor(11)[1]].sort()).toEqual(["turn0: Лада от 19,9 %", "turn1: Лада от 19,9 %"]);
});
