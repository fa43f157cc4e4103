import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slSimilarSlots } from "./similar";

/** The strip as a text: a letter for each car, a star for each offer. */
function strip(cars: number, similarCars?: object) {
  const uuids = [..."abcdefghijklmnopqrstuvwxyz"].slice(0, cars);
  const state = restoreSlices(makeTestStore(), {
    searcher: { infoSimilarCars: Object.fromEntries(uuids.map((uuid, id) => [uuid, { id, uuid, videos: [] }])) },
    dictionaries: { constantsSupport: similarCars ? { "promo.carSelection": { value: { similarCars } } } : {} },
  });
  return slSimilarSlots(state)
    .map(({ car }) => car?.uuid ?? "*")
    .join("");
}

test.each([
  ["second, then every tenth", 25, undefined, "a*bcdefghijk*lmnopqrstu*vwxy"],
  ["where the server wants them", 5, { start: 1, interval: 3 }, "*abc*de"],
  ["once without an interval", 5, { start: 3 }, "ab*cde"],
  ["nowhere behind the last car", 2, { start: 9, interval: 2 }, "ab"],
  ["nowhere without a start", 3, { interval: 1 }, "abc"],
])("offers stand %s", (_, cars, placement, expected) => expect(strip(cars, placement)).toBe(expected));

test("without the service there are only cars", () => {
  jest.replaceProperty(Config.config.boolean, "isCarSelect", false);
  expect(strip(3)).toBe("abc");
});
