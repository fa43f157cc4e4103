import { enter, markSent, pickUnsent, pickWhole, withoutSent } from "./entries";
import type { AdData, Entries } from "./types";

const photo = (filename: string, uuid?: string) => ({ filename, uuid, urls: { url_preview: `https://x/${filename}` } });
const typed = (data: AdData, base: AdData = {}, at = 5): Entries => enter({}, base, data, { at });
const left = (entries: Entries, ad: AdData, changedAt: number) => Object.keys(pickUnsent(entries, ad, changedAt));

test.each<[what: string, entries: Entries, server: AdData, changedAt: number, left: string[]]>([
  ["the server doesn't have", typed({ price: 6, mileage: 0 }), {}, 1, ["price", "mileage"]],
  ["the server has", typed({ price: 6, images: [photo("a")] }), { price: 6, images: [photo("a", "u")] }, 9, []],
  [
    "was cleared",
    typed({ city: undefined }, { city: { id: 1, name: "Омск" } }),
    { city: { id: 1, name: "Омск" } },
    9,
    ["city"],
  ],
  ["was changed elsewhere before", typed({ price: 6 }, { price: 4 }), { price: 5 }, 1, ["price"]],
  ["was changed elsewhere since", typed({ price: 6 }, { price: 4 }), { price: 5 }, 9, []],
  ["is beside what was changed since", typed({ price: 6 }, { price: 4 }), { price: 4, mileage: 7 }, 9, ["price"]],
  ["has no date", typed({ price: 6 }, { price: 4 }), { price: 5 }, Number.NaN, ["price"]],
])("what %s", (_what, entries, server, changedAt, expected) => {
  expect(left(entries, server, changedAt)).toEqual(expected);
});

test("a save whose answer is lost doesn't pass for a change from elsewhere", () => {
  const sent = markSent(typed({ price: 6 }, { price: 4 }, 1));
  const next = enter(sent, { price: 4 }, { price: 7 }, { at: 2 });
  expect(left(next, { price: 6 }, 9)).toEqual(["price"]);
  // What was entered while the save was on its way is still to be sent.
  expect(Object.keys(withoutSent(next, sent))).toEqual(["price"]);
  expect(withoutSent(sent, sent)).toEqual({});
});

test("who turns away leaves what is whole: no number that he was typing, and nothing in place of what he had", () => {
  const begun: AdData = {
    price: 9,
    mileage: 12,
    description: "Один",
    images: [photo("b")],
    city: { id: 1, name: "Омск" },
  };
  const entries = enter(typed({ message: "Срочно" }), {}, begun, { at: 5, isBegun: true });
  const had = { images: [photo("a")], option_groups: [] };
  expect(Object.keys(pickWhole(entries, had)).sort()).toEqual(["city", "description", "message"]);
  // Back in the same step, he adds to it.
  const more = enter(markSent(entries), begun, { images: [photo("b"), photo("c")] }, { at: 6, isBegun: true });
  expect(pickWhole(more, begun).images).toBe(more.images);
  // It stays in its step until that is confirmed.
  expect(left(entries, begun, 1)).toEqual(expect.arrayContaining(["price", "mileage", "description"]));
});
