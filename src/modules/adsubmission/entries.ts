import { unique } from "@/library/Utils/lists";
import { FORM_FIELDS, toUpdate } from "./fields";
import type { AdCar, AdData, Entries, Entry } from "./types";

type Name = keyof AdData;

/** What the server learns of an ad, as one text. What it adds to a photo is no change of the ad's owner. */
const toText = (ad: AdData): string =>
  JSON.stringify(
    toUpdate({ ...ad, images: ad.images?.map(({ filename, urls }) => ({ filename, urls: filename ? {} : urls })) }),
  );
const fieldToText = (name: Name, value: unknown) => toText({ [name]: value });

/** Reads what was confirmed, too, where something newer is begun over it. */
export const changeEntries = (entries: Entries, read: (name: Name, entry: Entry) => Entry | undefined): Entries =>
  Object.fromEntries(
    Object.entries(entries).flatMap(([name, entry]) => {
      const next = read(name as Name, entry);
      const under = entry.under && read(name as Name, entry.under);
      if (!next) return under ? [[name, under]] : [];
      return [[name, under === entry.under ? next : { ...next, under }]];
    }),
  );

/** Notes what is entered in an ad of which the server has `ad`. */
export const enter = (
  entries: Entries,
  ad: AdData,
  data: AdData,
  more: Omit<Entry, "value" | "known" | "under">,
): Entries => ({
  ...entries,
  ...Object.fromEntries(
    Object.entries(data).map(([key, value]) => {
      const name = key as Name;
      const before = entries[name];
      const { known } = before ?? { known: [fieldToText(name, ad[name])] };
      const under = before?.isBegun ? before.under : before;
      if (!more.isBegun || !under) return [name, { value, known, ...more }];
      // It may arrive while this stands in its step.
      return [name, { value, known: unique([...known, fieldToText(name, under.value)]), under, ...more }];
    }),
  ),
});

/** Notes that they are on their way: whoever finds them on the server knows that nobody else has changed them. */
export const markSent = (entries: Entries): Entries =>
  Object.fromEntries(
    Object.entries(entries).map(([name, { under: _replaced, ...entry }]) => [
      name,
      { ...entry, known: unique([...entry.known, fieldToText(name as Name, entry.value)]) },
    ]),
  );

/** More may be entered in a step that isn't confirmed. */
const arrive = (entry: Entry): Entry | undefined => {
  if (!entry.isBegun) return undefined;
  return entry.isSaved ? entry : { ...entry, isSaved: true };
};

/**
 * What the server still lacks when it has `ad`, last changed at `changedAt`. Of what was entered here and elsewhere the
 * later counts.
 */
export const pickUnsent = (entries: Entries, ad: AdData, changedAt: number): Entries =>
  changeEntries(entries, (name, entry) => {
    const present = fieldToText(name, ad[name]);
    const isOutdated = entry.at < changedAt && !entry.known.includes(present);
    if (isOutdated) return undefined;
    return present === fieldToText(name, entry.value) ? arrive(entry) : entry;
  });

/** What is left once those that were sent have arrived. One that was entered anew meanwhile is still to be sent. */
export const withoutSent = (entries: Entries, sent: Entries): Entries =>
  changeEntries(entries, (name, entry) => (entry === sent[name] ? arrive(entry) : entry));

/** Goes to the moderators at once, without the user pressing a button again. */
export const pickForReview = (entries: Entries): Entries =>
  changeEntries(entries, (_name, entry) => (entry.isForReview ? entry : undefined));

const isTyped = (name: Name) =>
  name === "price" || FORM_FIELDS.some((field) => field.name === name && field.type === "textInput");

/**
 * What may be saved when its owner turns away in the middle: of a number there may be more to come, and what he is
 * changing stays as it was until he confirms it. What he began himself, and left before, he isn't changing.
 */
export const pickWhole = (entries: Entries, ad: AdData): Entries =>
  changeEntries(entries, (name, entry) => {
    if (!entry.isBegun) return entry;
    if (entry.isRefused) return undefined;
    const present = fieldToText(name, ad[name]);
    const isOwn = [present, fieldToText(name, undefined)].every((value) => entry.known.includes(value));
    return isOwn && !isTyped(name) && fieldToText(name, entry.value) !== present ? entry : undefined;
  });

/** Whether both would be published as the same. Documents aren't part of that, and servers rewrite their addresses. */
export const isSameAd = (first: AdCar, second: AdCar): boolean =>
  toText({ ...first.data, documents: undefined }) === toText({ ...second.data, documents: undefined });
