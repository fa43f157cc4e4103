/** @jest-environment node */
import { type Answer, change, coded, findMisfits, named, pathsOf, toWire } from "./contract/answer";

const sample: Answer = {
  whole: { cars: [{ id: 1, title: "BMW" }, { id: 2 }], chat: coded({ name: "Анна" }) },
  needs: ["cars", "cars[].id"],
  forms: { "cars[].id": ["1"] },
};

test("an answer fits with its members missing, null or in another form, and no other way", () => {
  expect(pathsOf(sample.whole)).toEqual(["cars", "cars[].id", "cars[].title", "chat", "chat.name"]);
  const give = (path: string, value: unknown) => findMisfits(sample, toWire(change(sample.whole, path, value)));
  expect([give("cars[].title", undefined), give("chat.name", null), give("cars[].id", "7")]).toEqual([[], [], []]);
  expect(give("cars[].id", undefined)).toEqual(["cars[].id is missing"]);
  expect(give("cars", null)).toEqual(["cars is missing"]);
  expect(give("cars[].title", 5)).toEqual(["cars[].title is 5"]);
  expect(give("chat.photo", "/a")).toEqual(["chat.photo is unknown"]);

  const byCode = { whole: named({ red: { title: "Красный" } }), forms: { "": [[]] } };
  expect([findMisfits(byCode, { blue: { title: "Синий" } }), findMisfits(byCode, [])]).toEqual([[], []]);
  expect(findMisfits(byCode, { blue: { title: 5 } })).toEqual(["[].title is 5"]);
});
