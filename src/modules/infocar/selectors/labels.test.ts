import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slAutoCardFooterLabel, slAutoCardGalleryLabel, slAutoCardPriceHeaderLabel } from "./labels";

const known = ["TRADEIN_DISCOUNT", "ON_ORDER", "MANUFACTURER_PRICE", "CHERY", "PROFITABLE_PRICE", "A", "B"];
const labelsTypes = {
  ...Object.fromEntries(known.map((code) => [code, { code }])),
  AD_CHECK: { code: "AD_CHECK", name: "Ждёт проверки" },
  AD_IN_PROGRESS: { code: "AD_IN_PROGRESS", name: "На модерации" },
};

function labelsOf(codes: string[], value?: object, more?: object) {
  const labels = codes.map((code) => ({ code }));
  const state = restoreSlices(makeTestStore(), {
    searcher: { openCar: { id: 1, labels, ...more } },
    dictionaries: { labelsTypes, constantsSupport: { "infocar.labels_data_with_priority": { value } } },
  });
  const footer = slAutoCardFooterLabel(state).map(({ text }) => text);
  return [slAutoCardGalleryLabel(state)?.text, slAutoCardPriceHeaderLabel(state)?.text, ...footer];
}

const given = {
  galleryLabels: { labelList: ["B", "A"], labelMap: { A: { text: "a" }, B: { text: "b" } } },
  headerLabels: { labelList: ["A"] },
};

test.each<[codes: string[], value: object | undefined, labels: (string | undefined)[]]>([
  [[], undefined, [undefined, undefined]],
  [["TRADEIN_DISCOUNT", "ON_ORDER"], undefined, ["Под заказ", undefined]],
  [["MANUFACTURER_PRICE", "CHERY"], undefined, [undefined, "Выгодная цена", "**Цена** от производителя"]],
  [["PROFITABLE_PRICE"], undefined, [undefined, "Выгодная цена"]],
  // The dictionary doesn't know it.
  [["MANUFACTURER_DISCOUNT"], undefined, [undefined, undefined]],
  // The server's tables replace those of the app, and may lack parts.
  [["A", "B", "ON_ORDER", "CHERY"], given, ["b", undefined]],
])("a car with the labels %j shows, with the tables %j, %j", (codes, value, labels) => {
  expect(labelsOf(codes, value)).toEqual(labels);
});

test.each([
  ["waiting", "На проверке"],
  // Of these the table says nothing.
  ["in_progress", "На модерации"],
])("the user's own ad says on its photos that its moderation is %s", (moderation_status, text) => {
  expect(labelsOf([], undefined, { isAd: true, moderation_status })[0]).toBe(text);
});
