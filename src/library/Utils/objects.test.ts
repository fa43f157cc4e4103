import { arrayInsert, arrayToMap, checkCarYearFit, getArray, listScreen, shuffle, unique } from "./lists";
import {
  clearObjectMutable,
  compose,
  deepMerge,
  hasField,
  isEmpty,
  isEqualObject,
  isObject,
  mergeObject,
  mergeObject2,
  objectToArray,
  toCamelcaseKeysData,
  toSnakecaseKeysData,
} from "./objects";

const hostile = JSON.parse('{"__proto__":{"isAdmin":true},"constructor":{"prototype":{"isAdmin":true}}}');

test("mergeObject merges in depth into the target itself", () => {
  const date = new Date(0);
  const target = { a: 1, b: { x: 1, list: [1] }, c: null };
  const merged = mergeObject(target, { a: { y: 1 }, b: { y: 2, list: [2] } }, null, { c: { z: { q: 1 } }, d: 0, date });
  expect(merged).toBe(target);
  expect(merged).toEqual({ a: 1, b: { x: 1, y: 2, list: [2] }, c: { z: { q: 1 } }, d: 0, date });
});

test("no merge reaches what every record inherits", () => {
  const results = [
    mergeObject({}, hostile),
    mergeObject2({}, hostile),
    mergeObject2({ constructor: {} }, hostile),
    compose(hostile),
    arrayToMap([{ id: "__proto__", isAdmin: true }], "id"),
  ];
  expect(results.map((result) => Object.getPrototypeOf(result))).toEqual(results.map(() => Object.prototype));
  expect(Reflect.get({}, "isAdmin")).toBeUndefined();
});

test("mergeObject2 makes a new record and unites lists; deepMerge joins them", () => {
  const first = { a: { x: 1 }, list: [1, 2] };
  const second = { a: { y: 2 }, list: [2, 3], b: 1 };
  expect(mergeObject2(first, second)).toEqual({ a: { x: 1, y: 2 }, list: [1, 2, 3], b: 1 });
  expect(deepMerge(first, second).list).toEqual([1, 2, 2, 3]);
  expect(first).toEqual({ a: { x: 1 }, list: [1, 2] });
});

test.each([
  [{ a: [1, { b: 2 }], c: undefined }, { c: undefined, a: [1, { b: 2 }] }, true],
  [{ a: undefined }, { b: undefined }, false],
  [{ a: undefined }, {}, false],
  [{ a: 1 }, { a: "1" }, false],
  [[1, 2], [2, 1], false],
  [[], {}, false],
  [null, {}, false],
  [Number.NaN, Number.NaN, true],
  [new Date(1), new Date(1), true],
  [new Date(1), new Date(2), false],
])("%p equals %p: %p", (first, second, expected) => {
  expect(isEqualObject(first, second)).toBe(expected);
});

test("clearing, emptiness and fields", () => {
  const record = { zero: 0, no: false, text: "", none: null, absent: undefined, list: [], full: [1], inner: {} };
  clearObjectMutable(record);
  expect(record).toEqual({ zero: 0, no: false, text: "", full: [1], inner: {} });
  expect([{}, [], null, undefined, { a: undefined }, [0], "a"].map(isEmpty)).toEqual([
    true,
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
  expect([hasField({ a: undefined }, "a"), hasField(["a"], "0"), hasField(null, "a")]).toEqual([true, false, false]);
  expect([{}, [], 0, null, "a"].map(isObject)).toEqual([true, false, 0, null, false]);
  expect(objectToArray({ b: { id: "x", n: 1 } })).toEqual([{ id: "b", n: 1 }]);
});

test("keys change their case at every depth, values never", () => {
  const camel = { carId: 1, kavoIDHash: [{ firstName: "someText" }], phone2: null, already_snake: 0, _own: 1 };
  const snake = { car_id: 1, kavo_id_hash: [{ first_name: "someText" }], phone2: null, already_snake: 0, _own: 1 };
  expect(toSnakecaseKeysData(camel)).toEqual(snake);
  expect(toCamelcaseKeysData(snake)).toEqual({
    carId: 1,
    kavoIdHash: [{ firstName: "someText" }],
    phone2: null,
    alreadySnake: 0,
    _own: 1,
  });
  const others = { "users.given_name.self.set": 1, ServiceName: 2, blocksList: 3, user_ID: 4 };
  expect(toCamelcaseKeysData(others)).toEqual({ usersGivenNameSelfSet: 1, serviceName: 2, blocksList: 3, userId: 4 });
  const date = new Date();
  expect([toSnakecaseKeysData(null), toCamelcaseKeysData("aB"), toSnakecaseKeysData({ aB: date }).a_b]).toEqual([
    {},
    "aB",
    date,
  ]);
});

test("lists", () => {
  const initial = { old: { id: "old", n: 0 } };
  const last = { id: "a", n: 2 };
  expect(arrayToMap([], "id", initial)).toEqual({});
  expect(arrayToMap([{ id: "a", n: 1 }, last], "id", initial)).toBe(initial);
  expect(initial).toEqual({ old: { id: "old", n: 0 }, a: last });
  expect(arrayInsert([1, 4], 1, 2, 3)).toEqual([1, 2, 3, 4]);
  expect(unique([1, "1", 1, last, last])).toEqual([1, "1", last]);
  expect([getArray(0), getArray("a"), getArray([1])]).toEqual([[], ["a"], [1]]);
  expect(listScreen(["a", "b"], "Car")).toEqual({ 0: { screen: "Car" }, 1: { screen: "Car" } });
  const cards = [1, 2, 3, 4];
  expect(shuffle(cards)).toBe(cards);
  expect([...cards].sort()).toEqual([1, 2, 3, 4]);
});

test.each([
  [[{ id: "year", value: "2015" }], 10, true],
  [[{ id: "year", value: 2015 }], 9, false],
  [[{ id: "year", value: "0" }], 3000, false],
  [[{ id: "year" }], 3000, false],
  [[], 3000, false],
])("in 2025 a car with %p is at most %p years old: %p", (fields, maxAge, expected) => {
  jest.useFakeTimers({ now: new Date("2025-06-01") });
  expect(checkCarYearFit(fields, maxAge)).toBe(expected);
  jest.useRealTimers();
});
