import { maskPlate, readCarNumber } from "./carNumber";

const SHORT = { error: "Введите номер полностью" };
const NO_VIN = { error: "VIN может состоять только из цифр и латинских букв" };
const NO_BODY = { error: "Номер кузова может состоять только из цифр, латинских букв и дефиса" };

it.each([
  ["regNumber", "а 123 вс 7", SHORT],
  ["regNumber", "а 123 вс 77", { number: { regNumber: "А123ВС77" } }],
  ["regNumber", "а 123 вс 777", { number: { regNumber: "А123ВС777" } }],
  ["vin", "", SHORT],
  ["vin", "NA123456", SHORT],
  ["vin", "na1-23456", { number: { bodyNumber: "NA1-23456" } }],
  ["vin", "AT211-301234", { number: { bodyNumber: "AT211-301234" } }],
  ["vin", "AT211 301234", NO_BODY],
  ["vin", "АТ211-30123", NO_BODY],
  ["vin", "XTA2101300123", SHORT],
  ["vin", "XTA210130012345X", SHORT],
  ["vin", "xta21013001234567", { number: { vin: "XTA21013001234567" } }],
  ["vin", "XTA2101300123456O", NO_VIN],
  ["vin", "xta2101300123456i", NO_VIN],
  ["vin", "XTA2101300123456Q", NO_VIN],
  ["vin", "XTA21013-01234567", NO_VIN],
] as const)("reads the %s %j", (type, typed, expected) => {
  expect(readCarNumber(type, typed)).toEqual(expected);
});

it.each([
  ["а123вс77", "а 123 вс 77"],
  ["а 123 вс 7777", "а 123 вс 777"],
  ["а123", "а 123"],
  ["б", ""],
  ["a", ""],
  ["А123ВС77", "а 123 вс 77"],
  ["а 12в", "а 12"],
  ["а 123 вб", "а 123 в"],
])("shows %j on the plate as %j", (typed, shown) => {
  expect(maskPlate(typed)).toBe(shown);
});
