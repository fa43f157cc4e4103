import { layOver } from "@/store/selectors/ad";
import { adsubmission } from ".";
import { arrive, enter, isOverwritten, launch, rebase, refuse } from "./entries";
import type { AdData, AdPhoto, Entries, Unsent } from "./types";

const photo = (filename: string, uuid?: string): AdPhoto => ({
  filename,
  uuid,
  urls: { url_preview: `https://x/${filename}` },
});
const photos = (names: string) => [...names].map((name) => photo(name));
const options = (...ids: number[]) =>
  ids.length > 0 ? [{ id: 1, name: "Салон", options: ids.map((id) => ({ id, name: "" })) }] : [];
const side = (name: string) => ({ urls: { url_original: `https://x/${name}` } });

const NOW = 100;
/** Its owner confirms something at the time 5. */
const confirm = (data: AdData, base: AdData = {}, unsent: Unsent = {}, at = 5) =>
  enter(unsent, { data: base }, data, { at, isConfirmed: true });
/** The ad is loaded as somebody has left it at a time. */
const load = (unsent: Unsent, data: AdData, changedAt = 9, now = NOW) =>
  rebase(unsent, { data, updated_at: Number.isNaN(changedAt) ? "" : new Date(changedAt).toISOString() }, now);
const values = (entries: Entries = {}) =>
  Object.fromEntries(Object.entries(entries).map(([name, { value }]) => [name, value]));
const namesOf = (value: unknown) => (value as AdPhoto[]).map(({ filename }) => filename).join("");

const omsk = { id: 1, name: "Омск" };
test.each<[what: string, entered: AdData, base: AdData, server: AdData, changedAt: number, left: AdData]>([
  ["the server doesn't have", { price: 6, mileage: 0 }, {}, {}, 1, { price: 6, mileage: 0 }],
  ["the server has", { price: 6, images: photos("a") }, {}, { price: 6, images: [photo("a", "u")] }, 9, {}],
  ["was cleared", { city: undefined }, { city: omsk }, { city: omsk }, 9, { city: undefined }],
  ["was changed elsewhere before", { price: 6 }, { price: 4 }, { price: 5 }, 1, { price: 6 }],
  ["was changed elsewhere since", { price: 6 }, { price: 4 }, { price: 5 }, 9, {}],
  ["is beside what was changed since", { price: 6 }, { price: 4 }, { price: 4, mileage: 7 }, 9, { price: 6 }],
  ["has no date", { price: 6 }, { price: 4 }, { price: 5 }, Number.NaN, { price: 6 }],
])("what %s", (_what, entered, base, server, changedAt, left) => {
  expect(values(load(confirm(entered, base), server, changedAt).confirmed)).toEqual(left);
});

test.each([
  ["both have added one", "ab", "abx", "aby", "abyx"],
  ["one was removed here, another there", "abc", "bc", "ab", "b"],
  ["one was put first here, one added there", "abc", "cab", "abcy", "caby"],
  ["one was put first there, one added here", "abc", "abxc", "cab", "cabx"],
  ["a new one was put first", "ab", "xab", "aby", "xaby"],
])("photos are joined: %s", (_what, base, mine, theirs, joined) => {
  const unsent = confirm({ images: photos(mine) }, { images: photos(base) });
  expect(namesOf(load(unsent, { images: photos(theirs) }).confirmed?.images?.value)).toBe(joined);
});

test("options and documents are joined, too", () => {
  const base = { option_groups: options(1, 2), documents: { sts: { front: side("a"), back: side("b") } } };
  const mine = { option_groups: options(2, 3), documents: { sts: { front: side("a") }, pts: { front: side("c") } } };
  const theirs = { option_groups: options(1, 2, 4), documents: { sts: { front: side("d"), back: side("b") } } };
  expect(values(load(confirm(mine, base), theirs).confirmed)).toEqual({
    option_groups: options(2, 3, 4),
    documents: { sts: { front: side("d") }, pts: { front: side("c") } },
  });
});

test("a save whose answer is lost doesn't pass for a change from elsewhere", () => {
  const first = launch(confirm({ price: 6, images: photos("ax") }, { price: 4, images: photos("a") }), {});
  const next = confirm({ price: 7, images: photos("a") }, { price: 4, images: photos("a") }, first, 6);
  // Whether it has arrived or not, and though something else was changed meanwhile.
  for (const server of [
    { price: 6, images: photos("ax"), mileage: 1 },
    { price: 4, images: photos("a"), mileage: 1 },
  ]) {
    const { sent, confirmed } = load(next, server, 9);
    expect({ ...server, ...values(sent), ...values(confirmed) }).toEqual({ price: 7, images: photos("a"), mileage: 1 });
  }
  expect(values(arrive(next, 9).confirmed)).toEqual({ price: 7, images: photos("a") });
});

test("what a save from elsewhere has put back goes out again, but not what was removed later", () => {
  const before = { price: 4, images: photos("a") };
  const saved = arrive(launch(confirm({ price: 6, images: photos("ax") }, before), {}), 20);
  /** Whether it goes out again, and the ad as its owner sees it. */
  const look = (unsent: Unsent, data: AdData, changedAt: number) => {
    const next = load(unsent, data, changedAt, changedAt + 10);
    return [isOverwritten(next, { data }), layOver({ data }, ...(next.saved ?? [])).data];
  };
  expect(look(saved, { price: 4, images: photos("ay") }, 30)).toEqual([true, { price: 6, images: photos("ayx") }]);
  expect(look(saved, before, 9000)).toEqual([false, before]);

  const documents = (name: string) => ({ documents: { sts: { front: side(name) } } });
  const sent = arrive(launch(confirm(documents("a")), {}), 20);
  // The server has an address of its own for it.
  expect(look(sent, documents("b"), 19)).toEqual([false, documents("b")]);

  const removed = arrive(launch(confirm({ images: photos("a") }, { images: photos("ax") }, saved), {}), 40);
  expect(look(removed, { price: 6, images: photos("axy") }, 50)).toEqual([true, { price: 6, images: photos("ay") }]);
});

test("who turns away leaves all but the number that he was typing, and the files that haven't arrived", () => {
  const file = { uri: "file:///c", fileType: "", fileExtension: "", properties: { name: "c", fileSize: 1 } };
  const images = [photo("b"), { urls: {}, file }];
  const begun = enter(confirm({ message: "Срочно" }), {}, { price: 9, description: "Один", images }, { at: 5 });
  const left = launch(begun, { isLeaving: true });
  expect(values(left.sent)).toEqual({ message: "Срочно", description: "Один", images: photos("b") });
  // They stay in their steps until those are confirmed.
  expect(values(load(arrive(left, 9), values(left.sent)).draft)).toEqual({ price: 9, description: "Один", images });
  // What the server refuses isn't sent once more unless its owner changes it.
  expect(values(launch(refuse(left), { isLeaving: true }).sent)).toEqual({ images: photos("b") });
});

test("what was confirmed stays while its step is open again", () => {
  const again = enter(confirm({ price: 5 }, { price: 4 }), { data: { price: 4 } }, { price: 51 }, { at: 6 });
  expect([values(launch(again, {}).sent), values(again.draft)]).toEqual([{ price: 5 }, { price: 51 }]);
});

test("what an earlier version has stored is taken over, and what makes no sense is dropped", () => {
  const read = adsubmission.stored.ad.shapes.unsent;
  const known = ["{}"];
  const old = {
    price: { value: 51, at: 6, known, isBegun: true, under: { value: 5, at: 5, known } },
    images: { value: photos("a"), at: 5, known, isBegun: true, files: [] },
    city: { value: omsk, at: 5, known },
    mileage: { value: "much", at: 5, known },
  };
  const { confirmed, draft } = read({ 7: old })?.[7] ?? {};
  expect([values(confirmed), values(draft)]).toEqual([
    { price: 5, city: omsk },
    { price: 51, images: photos("a") },
  ]);
  const entries = { price: { at: 1 }, mileage: { value: {}, at: 1 }, city: 7 };
  expect(read({ 7: { draft: entries, sent: 5 } })).toEqual({ 7: { draft: { price: { at: 1 } }, sent: {} } });
});
