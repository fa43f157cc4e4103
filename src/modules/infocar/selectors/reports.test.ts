import { images } from "@/library/theme";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slCarInspectionWidget, slVeloraCarInspectionWidget } from "./inspection";
import { slVeloraCarVinReport, slVinReportWidget } from "./vinReport";

const NBSP = "\u00a0";
const { IC_VIN_KEY, IC_VIN_KEY_OK, IC_VIN_QUESTION, IC_OK_ROUND } = images;

const ALIASES = [
  "widget.check_vin",
  "widget.check_vin_velora_car",
  "widget.car_inspection",
  "widget.car_inspection_velora_car",
];
/** The state with one car, the same constant for all widgets, and what the free report of the car says. */
function show({ constant = { text: "?" } as object, report, car = {} }: Shown = {}) {
  return restoreSlices(makeTestStore(), {
    searcher: { openCar: { id: 1, uuid: "a", ...car } },
    dictionaries: { constantsSupport: Object.fromEntries(ALIASES.map((alias) => [alias, { value: constant }])) },
    report: report && { carReport: { a: 5 }, reports: { 5: { id: 5, created_at: "2024-03-05T12:00:00Z", report } } },
  });
}
interface Shown {
  constant?: object;
  report?: object;
  car?: object;
}

const found = (count: number, source_status = "success") => ({ source_status, items: Array(count).fill({}) });
const question = ["Данные о владельцах", "Информация о ДТП"] as const;

test.each([
  ["nothing is known", undefined, undefined, false, [...question]],
  ["all is well", { ownerships: found(2), accidents: found(0) }, ["2 владельца по ПТС", IC_VIN_KEY_OK], true, []],
  [
    "there were many owners and an accident",
    { ownerships: found(11), accidents: found(1) },
    ["11 владельцев по ПТС", IC_VIN_KEY],
    false,
    [question[1]],
  ],
  [
    "the sources haven't answered",
    { ownerships: found(2, "pending"), accidents: found(0, "error") },
    undefined,
    false,
    [...question],
  ],
  ["the accidents lack their list", { accidents: { source_status: "success" } }, undefined, false, [...question]],
])("the check of a car when %s", (_, report, owners, isWithoutCrash, questions) => {
  const state = show({ report });
  const date = report ? "05.03.2024" : "";
  const common = slVinReportWidget(state);
  expect(common).toMatchObject({ date, isWithoutCrash });
  expect(common.ownerInfo && [common.ownerInfo.text, common.ownerInfo.image]).toEqual(owners);
  expect(common.data).toEqual(questions.map((text) => expect.objectContaining({ text, image: IC_VIN_QUESTION })));

  const velora = slVeloraCarVinReport(state);
  expect(velora).toMatchObject({ reportCreatedDate: date, isWithoutCrash });
  expect(velora.basicReportRows?.map(({ text, image }) => [text, image])).toEqual([
    owners ? [owners[0], IC_VIN_KEY_OK] : [question[0], IC_OK_ROUND],
    ...(isWithoutCrash ? [] : [[question[1], IC_OK_ROUND]]),
  ]);
});

test("what the server describes is shown as it says, with words of the app's own where it says nothing", () => {
  const constant = {
    price: 12500,
    discount: { full_price: 15000, percent: 15 },
    card_types: [{ title: "Залоги", icon_url: "/i" }],
    link: "https://v/?a=1",
    preparation_days: "1-2 дня",
  };
  const link = "https://v/?a=1&from_label=from_card_car";
  expect(slVinReportWidget(show({ constant }))).toMatchObject({
    title: "Проверка по VIN",
    price: `12 500${NBSP}₽`,
    oldPrice: "15000",
    discountPercent: 15,
    toolTip: { link },
  });
  expect(slVinReportWidget(show({ constant })).data?.at(-1)).toEqual({
    id: "0 Залоги",
    text: "Залоги",
    image: { uri: "/i" },
  });
  expect(slCarInspectionWidget(show({ constant }))).toMatchObject({
    title: "Независимый осмотр",
    price: `12 500${NBSP}₽`,
    conditionTitle: "1-2 дня",
    toolTip: { link },
  });
  expect([slVinReportWidget(show()).price, slCarInspectionWidget(show()).price]).toEqual([`${NBSP}₽`, `0${NBSP}₽`]);
});

test("a new car has no history, and without its constant a widget is not there", () => {
  for (const state of [show({ car: { is_new: true } }), show({ constant: {} })]) {
    for (const select of [
      slVinReportWidget,
      slVeloraCarVinReport,
      slCarInspectionWidget,
      slVeloraCarInspectionWidget,
    ]) {
      expect(select(state)).toEqual({ isShow: false });
    }
  }
});
