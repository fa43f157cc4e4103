import { id, number, text } from "./shapes";

test.each([
  ["15", 15, "15", "15"],
  [-1.5, -1.5, "-1.5", -1.5],
  [1e21, undefined, undefined, undefined],
  [Number.NaN, undefined, undefined, undefined],
])("%p is read as a number, a text and an id, if it can be one", (value, ...read) => {
  expect([number(value), text(value), id(value)]).toEqual(read);
});
