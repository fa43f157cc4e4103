import {
  addToQuery,
  fromDataToString,
  fromStringToData,
  generateEmailLink,
  getParamFromUrl,
  getUrlParams,
  mixQueryParamsToURL,
  parseQuery,
} from "./urls";

test.each([
  ["?a=1&b=%22x%22&c&a=2&d='s'", { a: [1, 2], b: "x", c: "", d: "s" }],
  ["a=1&a=1&a=1", { a: [1, 1] }],
  ["a=1&a=2&a=2&a=3", { a: [1, 2, 3] }],
  ["a=0&a=5&b=7&b=", { a: 5, b: "" }],
  ["a=%5B1%5D&a=2&x=b=c", { a: [1, 2], x: "b=c" }],
  ["t=true&n=null&f=1.5&o=%7B%22b%22%3A%5B1%5D%7D", { t: true, n: null, f: 1.5, o: { b: [1] } }],
  [
    "code=12345678901234567890&state=5e999&v=1.0&z=-0",
    {
      code: "12345678901234567890",
      state: "5e999",
      v: "1.0",
      z: "-0",
    },
  ],
  [
    'o={"id":[12345678901234567890],"text":"12345678901234567890 \\" 1.0"}',
    {
      o: { id: ["12345678901234567890"], text: '12345678901234567890 " 1.0' },
    },
  ],
  ["bad=%E0%A4%A&date=2020-01-01", { bad: "%E0%A4%A", date: "2020-01-01" }],
  ["", {}],
  ["?", {}],
])("the query %p", (query, expected) => {
  expect(fromStringToData(query)).toEqual(expected);
});

test("keys that every record inherits are like any other", () => {
  const data = fromStringToData('constructor=1&toString=2&__proto__={"isAdmin":true}');
  expect(Object.entries(data)).toEqual([
    ["constructor", 1],
    ["toString", 2],
    ["__proto__", { isAdmin: true }],
  ]);
  const extra: Record<string, unknown> = {};
  mixQueryParamsToURL('/a?__proto__={"isAdmin":true}', extra);
  expect([extra.isAdmin, Object.getPrototypeOf(extra)]).toEqual([undefined, Object.prototype]);
});

test("long and deep queries are read and written without failing or hanging", () => {
  const many = Array.from({ length: 100_000 }, (_item, index) => `a=${index + 1}`).join("&");
  expect(fromStringToData(many).a).toHaveLength(100_000);
  expect(mixQueryParamsToURL(`/a?b=1&x=${"[".repeat(100_000)}${"]".repeat(100_000)}`, {})).toMatch(/^\/a\?b=1/);
  expect(getUrlParams(`${"a".repeat(300_000)}!`).ending).toBe("");
});

test.each<[object, boolean, string]>([
  [{ t: "a b", n: 0, f: false, none: null, absent: undefined, e: "" }, false, "?t=a%20b&n=0&f=false&e="],
  [{ o: { a: [1] }, run: () => 1 }, false, "?o=%7B%22a%22%3A%5B1%5D%7D"],
  [{ t: "a b&c", n: 1 }, true, "?t=a b&c&n=1"],
  [{ half: "\ud83d" }, false, "?half=%EF%BF%BD"],
  [{ none: null }, false, "?"],
])("%p becomes a query (raw: %p)", (data, isRaw, expected) => {
  expect(fromDataToString(data, isRaw)).toBe(expected);
});

test.each([
  ["/cars/used?x=1#top", { url: "/cars/used", ending: "used", hash: "#top", params: { x: 1 } }],
  ["https://a.b/cars/lada-x_1.5/?x=1", { url: "https://a.b/cars/lada-x_1.5", ending: "lada-x_1.5", params: { x: 1 } }],
  ["https://a.b/машина", { url: "https://a.b/машина", ending: "", params: {} }],
  ["https://a.b?/c", { ending: "", params: {} }],
  ["", { ending: "", params: {} }],
])("the address %p", (address, expected) => {
  expect(getUrlParams(address)).toEqual(expected);
});

test.each([
  ["/a?x=1#top", { x: 2, y: "z" }, "/a?x=1&y=z#top"],
  ["/a", {}, "/a?"],
  ["/a?/b", { x: 1 }, "/a?/b"],
])("%p with %p is %p", (address, extra, expected) => {
  expect(mixQueryParamsToURL(address, extra)).toBe(expected);
});

test("single parameters, plain queries and e-mail links", () => {
  const link = "app://auth?state=a%20b=&code=";
  expect(["state", "code", "status"].map((name) => getParamFromUrl(link, name))).toEqual(["a%20b=", "", undefined]);
  expect(parseQuery("x?a=%201%20&b&=3&c=1=2&%zz=1")).toEqual({ a: "1", b: true, c: "1", "%zz": "1" });
  expect(generateEmailLink("a@b.ru", { subject: "Привет & пока", body: "x" })).toBe(
    "mailto:a@b.ru?subject=%D0%9F%D1%80%D0%B8%D0%B2%D0%B5%D1%82%20%26%20%D0%BF%D0%BE%D0%BA%D0%B0&body=x",
  );
  expect(generateEmailLink("a@b.ru", {})).toBe("mailto:a@b.ru?");
});

test.each([
  ["https://v/page", "https://v/page?from_label=card"],
  ["https://v/page?a=1", "https://v/page?a=1&from_label=card"],
  ["https://v/page#part", "https://v/page?from_label=card#part"],
  ["https://v/page?a=1#part?", "https://v/page?a=1&from_label=card#part?"],
])("a parameter joins the query of %s", (link, expected) => {
  expect(addToQuery(link, { from_label: "card" })).toBe(expected);
});
