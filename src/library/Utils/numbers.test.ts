import { formatNumber, getPluralWord, minMax, numberFormat, numberToString, round, rounding } from "./numbers";

const LONG = "1".repeat(300_000);

test.each([
  [1234567, undefined, "1\u00a0234\u00a0567"],
  [0, undefined, "0"],
  [999, " ", "999"],
  [-1234, " ", "-1 234"],
  ["1234567.891", " ", "1 234 567,891"],
  ["1234.5678", " ", "1 234,5 678"],
  [1e21, " ", "1e+21"],
  ["12,5", " ", "12,5"],
  ["abc", " ", "abc"],
  ["", " ", ""],
  [undefined, " ", undefined],
  [null, " ", null],
])("formatNumber groups %p with %p as %p", (value, separator, expected) => {
  expect(formatNumber(value, separator)).toBe(expected);
});

test("formatNumber leaves commas between the groups for a caller that asks for them", () => {
  const grouped = ["1234567", "0012", 999, "12345678901234567890"].map((value) => formatNumber(value, "0,0", true));
  expect(grouped).toEqual(["1,234,567", "12", "999", "12,345,678,901,234,567,890"]);
});

test.each<[Parameters<typeof rounding>, string]>([
  [[1234567], "1 234 567"],
  [["1 234 567", 1000], "1 235 000"],
  [["1 234 567", "1 000"], "1 235 000"],
  [[12.345, 0.1], "12.3"],
  [[1234.5, 0.25], "1 234.50"],
  [[1234.5, 0.25, false], "1234.50"],
  [[1234567, 1, true, "_"], "1_234_567"],
  [[-1234.5], "-1 234"],
  [[-0.2], "0"],
  [[null], "0"],
  [[""], "0"],
  [["1\u00a0234"], "NaN"],
])("rounding(%p) is %p", (args, expected) => {
  expect(rounding(...args)).toBe(expected);
});

test("the smaller number helpers", () => {
  expect([round(12.3456), round(12.3456, 0.5), round(17, 5)]).toEqual([12.35, 12.5, 15]);
  expect([1, 9, 0, 10, "1", 1.5].map(numberToString)).toEqual(["Один", "Девять", "0", "10", "1", "1.5"]);
  expect([-5, 5, 50].map((value) => minMax({ value, min: 0, max: 10 }))).toEqual([0, 5, 10]);
});

test.each([
  ["год", [1, 21, 101, -1, "1", -21]],
  ["года", [2, 3, 4, 22, 104, 1.5, 0.5, 11.5]],
  ["лет", [0, 5, 10, 11, 12, 14, 19, 20, 100, 111, 112, -11, "11"]],
  ["", ["x", undefined, Number.NaN, {}, Object.create(null)]],
])("getPluralWord gives %p", (form, counts) => {
  expect(counts.map((count) => getPluralWord(count, "год", "года", "лет"))).toEqual(counts.map(() => form));
});

test.each([
  ["Счет на 12 500,50 ₽", 12500.5],
  ["1\u00a0234\u00a0567", 1234567],
  ["-5.25", -5.25],
  ["12 50", 12],
  ["нет", null],
])("numberFormat reads %p as %p", (text, expected) => {
  expect(numberFormat.read(text)).toBe(expected);
});

test("a very long number takes no time", () => {
  expect(formatNumber(LONG, " ")).toHaveLength(400_000 - 1);
  expect(numberFormat.read(`${"1 ".repeat(100_000)}x`)).toBe(1);
});
