import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slAutoInfo, slCarPriceDetails, slDetailsCar, slOptionsNeedTooltip, slTargetSelectCity } from "./openCar";

const labelsTypes = {
  POPULAR_VEHICLE: { code: "POPULAR_VEHICLE", name: "" },
  DOCUMENTS_VERIFIED: { code: "DOCUMENTS_VERIFIED", name: "Документы", weight: 9 },
  SALE: { code: "SALE", name: "Выгода", link: "https://v/?a=1" },
};
const constantsSupport = {
  "infocar.car_price_details_config": {
    value: {
      discountList: ["discounts.credit", "line", "discounts.none", "discounts.dealer"],
      discountItemsMap: {
        "discounts.credit": { type: "discount", title: "В кредит" },
        line: { type: "divider" },
        "discounts.none": { type: "discount" },
        "discounts.dealer": { type: "discount" },
      },
    },
  },
};
const show = (openCar: object, others: object = {}) =>
  restoreSlices(makeTestStore(), {
    dictionaries: { labelsTypes, constantsSupport },
    searcher: { openCar },
    ...others,
  });
const used = { id: 1, uuid: "u", is_new: false, mileage: 45_900, owners_count: 5, engine_capacity: 2000, year: 2015 };

test("the card of a car tells what is known, and says where nothing is", () => {
  const labels = ["POPULAR_VEHICLE", "DOCUMENTS_VERIFIED", "SALE"].map((code) => ({ code }));
  const info = slAutoInfo(show({ ...used, labels, price: 1_000_000, legal_entity: { contact: { phone: "7900" } } }));
  expect(info).toMatchObject({ mileage: "45 тыс.км", isPopularCar: true, isPublished: false, dealerPhone: "+7900" });
  expect(info.characteristics.map(({ id, value }) => [id, value])).toEqual([
    ["year", "2015"],
    ["mileage", "45 900 км"],
    ["body_type", "Нет данных"],
    ["color", "Нет данных"],
    ["engine_capacity", "2 л"],
    ["engine_power", "Нет данных"],
    ["transmission", "Нет данных"],
    ["transmission_drive", "Нет данных"],
    ["owners_count", "Три и более"],
    ["pts_type", "Нет данных"],
  ]);
  expect(info.badgeList.filter(({ isShow }) => isShow)).toMatchObject([
    { code: "SALE", toolTip: { link: "https://v/?a=1&from_label=from_card_car" } },
  ]);
  // A label that the dictionary doesn't know counts nowhere.
  const labelsBefore = { dictionaries: { labelsTypes: {}, constantsSupport } };
  expect(slAutoInfo(show({ ...used, labels }, labelsBefore))).toMatchObject({ isPopularCar: false, badgeList: [] });
  const documents = { pts: { is_verified: true } };
  expect(slAutoInfo(show({ ...used, labels, documents })).badgeList.at(-2)).toMatchObject({
    code: "DOCUMENTS_VERIFIED",
    isShow: true,
    toolTip: { html: expect.any(String) },
  });
  expect(slAutoInfo(show({}))).toMatchObject({ name: "", photoList: [], badgeList: [], price: 0 });
});

test("only the owner sees the numbers of his car in full", () => {
  const numbers = (car: object) => slDetailsCar(show(car)).map(({ value }) => value);
  expect(numbers({ vin: "XTA210990Y2766389" })).toEqual([`XTA2${"*".repeat(13)}`]);
  expect(numbers({ body_number: "AB123-4567890" })).toEqual(["AB12*-*******"]);
  expect(numbers({ vin: "XTA210990Y2766389", isAd: true })).toEqual(["XTA210990Y2766389"]);
});

test("an own ad shows what its moderators ask for, until that is changed", () => {
  const review_data = {
    year: { message: "Год" },
    price: { message: "Цена" },
    documents: { pts: { front: { message: "П" } } },
  };
  const ad = { ...used, isAd: true, moderation_status: "done", last_review_result: "rejected", review_data };
  const info = slAutoInfo(show(ad, { ad: { carsEditField: { 1: { status: "x", fields: ["year"] } } } }));
  expect([info.showAdReview, info.characteristics[0].adReview]).toEqual([true, undefined]);
  expect(slAutoInfo(show(ad)).characteristics[0].adReview).toEqual({ message: "Год" });
});

test("prices are broken down when there are discounts; a young car's equipment is that of its trim level", () => {
  expect(slCarPriceDetails(show({ prices: {} }))).toEqual({ isShow: false });
  const prices = { discounts: { credit: { value: 5 }, dealer: {} } };
  expect(slCarPriceDetails(show({ prices }))).toMatchObject({
    isShow: true,
    items: [{ id: "discounts.credit", value: 5 }, { id: "line" }],
  });
  const thisYear = new Date().getFullYear();
  expect([3, 4].map((age) => slOptionsNeedTooltip(show({ complectation_name: "Люкс", year: thisYear - age })))).toEqual(
    [true, false],
  );
  expect(slTargetSelectCity(show({ delivery: {} }, { options: { targetCityTariffs: "Омск" } })).title).toBe(
    "Другой город",
  );
});
