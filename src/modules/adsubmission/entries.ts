import { groupBy } from "@/library/Utils/lists";
import { isEmpty } from "@/library/Utils/objects";
import { joinDocuments, layOver, listDocuments } from "@/store/selectors/ad";
import { FORM_FIELDS, toUpdate } from "./fields";
import type { AdCar, AdData, AdPhoto, Entries, Entry, Unsent } from "./types";

/*
 * What the owner of an ad has entered lies over the ad as the server has it, in layers. An entry knows what its field
 * held below it, its base, and is merged with what is there now whenever the ad is loaded.
 *
 * | layer       | its entries                    | part of the ad | go to the server                                    |
 * | ----------- | ------------------------------ | -------------- | --------------------------------------------------- |
 * | `saved`     | have arrived, each save a list | yes            | again if a save from elsewhere has overwritten them |
 * | `sent`      | are on their way, or were lost | yes            | again, unless the ad has them when it is loaded     |
 * | `confirmed` | wait for their turn            | yes            | with the next save; refused, they become drafts     |
 * | `draft`     | stand in their step            | no             | when their owner turns away from an unfinished ad   |
 */

type Name = keyof AdData;
type Edit = (entry: Entry, name: Name) => Entry | undefined;

/** Changes entries, or drops those for which there is nothing. */
export const edit = (entries: Entries = {}, change: Edit): Entries =>
  Object.fromEntries(
    Object.entries(entries).flatMap(([name, entry]) => {
      const next = change(entry, name as Name);
      return next ? [[name, next]] : [];
    }),
  );

/** Takes a layer away from below another one. */
const slipOut = (lower: Entries = {}, upper?: Entries): Entries =>
  edit(upper, (entry, name) => ({ ...entry, base: (lower[name] ?? entry).base }));

/** Makes one layer of two. */
const flatten = (lower?: Entries, upper?: Entries): Entries => ({ ...lower, ...slipOut(lower, upper) });

/** What the server learns of an ad, as one text. What it adds to a photo is no change of the ad's owner. */
const toText = (ad: AdData): string =>
  JSON.stringify(
    toUpdate({ ...ad, images: ad.images?.map(({ filename, urls }) => ({ filename, urls: filename ? {} : urls })) }),
  );

/** Whether both would be published as the same. Documents aren't part of that, and servers rewrite their addresses. */
export const isSameAd = (first: AdCar, second: AdCar): boolean =>
  toText({ ...first.data, documents: undefined }) === toText({ ...second.data, documents: undefined });

/** A photo has an address on this device until it has one on the server. */
export const keyOf = ({ file, filename, urls }: Partial<AdPhoto>): string =>
  file?.uri ?? (filename || urls?.url_original || urls?.url_preview || "");

type Group = NonNullable<AdData["option_groups"]>[number];
type Option = NonNullable<Group["options"]>[number] & { group: Omit<Group, "options"> };
const byId = (first: { id: number }, second: { id: number }) => first.id - second.id;

export const listOptions = (groups: AdData["option_groups"] = []): Option[] =>
  groups.flatMap(({ options = [], ...group }) => options.map((option) => ({ ...option, group }))).sort(byId);
export const groupOptions = (options: readonly Option[]): Group[] =>
  [...groupBy(options, ({ group }) => group.id).values()]
    .map((ofGroup) => ({ ...ofGroup[0].group, options: ofGroup.map(({ id, name }) => ({ id, name })).sort(byId) }))
    .sort(byId);

/** What a field is merged by: lists item by item, by what names each, others as a whole. The text tells a change. */
type Items = Map<string, { text: string; value: unknown }>;

function split(name: Name, value: unknown): Items {
  const { images = [], option_groups, documents }: AdData = { [name]: value };
  switch (name) {
    case "images":
      return new Map(images.map((photo) => [keyOf(photo), { text: "", value: photo }]));
    case "documents":
      return new Map(listDocuments(documents).map(([slot, photo]) => [slot, { text: keyOf(photo), value: photo }]));
    case "option_groups":
      return new Map(listOptions(option_groups).map((option) => [String(option.id), { text: "", value: option }]));
    default:
      return new Map([["", { text: toText({ [name]: value }), value }]]);
  }
}

function join(name: Name, items: readonly (readonly [string, unknown])[]): unknown {
  const values = items.map(([, value]) => value);
  if (name === "images") return values;
  if (name === "documents") return joinDocuments(items as Parameters<typeof joinDocuments>[0]);
  return name === "option_groups" ? groupOptions(values as Option[]) : values[0];
}

const isSame = (name: Name, first: unknown, second: unknown): boolean => {
  const [one, other] = [first, second].map((value) =>
    JSON.stringify([...split(name, value)].map(([key, { text }]) => [key, text])),
  );
  return one === other;
};

/** The items of both in the order of whoever has changed that. What only the other one has stays last, or behind its neighbour. */
function sort(was: Items, mine: Items, theirs: Items): string[] {
  const common = (items: Items, others: Items) => String([...items.keys()].filter((key) => others.has(key)));
  const isMoved = common(mine, was) !== common(was, mine);
  const [first, second] = isMoved ? [mine, theirs] : [theirs, mine];
  const keys = [...first.keys()];
  for (const [place, key] of [...second.keys()].entries()) {
    if (first.has(key)) continue;
    const others = [...second.keys()];
    const isLast = !others.slice(place).some((other) => first.has(other));
    keys.splice(isLast ? keys.length : keys.indexOf(others[place - 1]) + 1, 0, key);
  }
  return keys;
}

/** Three-way: what was changed only here or only there counts; of what was changed in both places, the later. */
function merge(name: Name, { base, value, at }: Entry, present: unknown, changedAt: number): unknown {
  const [was, mine, theirs] = [base, value, present].map((one) => split(name, one));
  return join(
    name,
    sort(was, mine, theirs).flatMap((key) => {
      const [before, here, there] = [was, mine, theirs].map((items) => items.get(key));
      const isOurs = here?.text !== before?.text && here?.text !== there?.text;
      const isTheirs = there?.text !== before?.text && at < changedAt;
      const item = isOurs && !isTheirs ? here : there;
      return item ? [[key, item.value] as const] : [];
    }),
  );
}

/** So long after another one a save may still hold what was there before it. */
const OVERLAP_MS = 2000;
/** Two devices that undo each other's change come to an end: whoever was later has the last word. */
const LONGEST_MS = 10_000;

/** Whether a save from elsewhere has put back what was there before. */
export const isOverwritten = ({ saved = [] }: Unsent, { data = {} }: AdCar): boolean =>
  saved.some((entries) =>
    Object.entries(entries).some(([name, { value }]) => !isSame(name as Name, value, data[name as Name])),
  );

/** Lays everything over the ad as it was loaded now. What it has isn't kept any longer. */
export function rebase(unsent: Unsent, { data = {}, updated_at = "" }: AdCar, now: number): Unsent {
  const changedAt = Date.parse(updated_at);
  let below = data;
  const lay = (entries: Entries | undefined, change: Edit) => {
    const laid = edit(entries, change);
    below = layOver({ data: below }, laid).data ?? {};
    return laid;
  };
  const keep: Edit = (entry, name) => {
    const { [name]: present } = below;
    const value = merge(name, entry, present, changedAt);
    return isSame(name, value, present) ? undefined : { ...entry, base: present, value };
  };
  // More may be entered in a step that isn't confirmed.
  const keepDraft: Edit = (entry, name) => {
    const { [name]: present } = below;
    return isSame(name, entry.value, present) ? { ...entry, base: present, value: present } : keep(entry, name);
  };
  const keepSaved: Edit = (entry, name) => {
    const { base, value, at, until = 0 } = entry;
    const { [name]: present } = below;
    // What stands there instead of it came later, or is the server's own way to write it.
    const again = merge(name, entry, present, Number.POSITIVE_INFINITY);
    const undone = merge(name, { ...entry, base: value, value: base }, present, Number.POSITIVE_INFINITY);
    const isMissing = !isSame(name, again, present);
    // Whoever has saved the ad so late knew of the entry: if it is missing, he has taken it back.
    const isSeen = changedAt >= until;
    const isSafe = now >= until && !isMissing;
    if (isSeen || isSafe) return undefined;
    const next = isMissing ? Math.max(until, Math.min(now + 2 * OVERLAP_MS, at + LONGEST_MS)) : until;
    return { ...entry, base: undone, value: again, until: next };
  };
  // Only the answer was lost of what the ad has already.
  const arrived = edit(unsent.sent, (entry, name) => (keep(entry, name) ? undefined : entry));
  const { saved } = arrive({ ...unsent, sent: arrived }, now);
  return {
    saved: saved?.map((entries) => lay(entries, keepSaved)).filter((entries) => !isEmpty(entries)),
    sent: lay(unsent.sent, keep),
    confirmed: lay(unsent.confirmed, keep),
    draft: lay(unsent.draft, keepDraft),
  };
}

/** Notes what is entered in an ad, in its step or by the button of that. */
export function enter(
  unsent: Unsent,
  ad: AdCar,
  data: AdData,
  { isConfirmed, isForReview, at }: Pick<Entry, "at" | "isForReview"> & { isConfirmed?: boolean },
): Unsent {
  const layer = isConfirmed ? "confirmed" : "draft";
  const { [layer]: known = {}, draft } = unsent;
  const { data: below = {} } = layOver(
    ad,
    ...(unsent.saved ?? []),
    unsent.sent,
    isConfirmed ? undefined : unsent.confirmed,
  );
  const entered = Object.entries(data).map(([key, value]) => {
    const name = key as Name;
    const { base } = known[name] ?? { base: below[name] };
    const isAwaited = [draft, unsent.confirmed].some((layer) => layer?.[name]?.isForReview);
    return [name, { base, value, at, isForReview: isForReview || isAwaited }];
  });
  return {
    ...unsent,
    draft: edit(draft, (entry, name) => (name in data ? undefined : entry)),
    [layer]: { ...known, ...Object.fromEntries(entered) },
  };
}

const isNumber = (name: Name) =>
  name === "price" || FORM_FIELDS.some((field) => field.name === name && field.type === "textInput");

/** Files that are still on this device stay behind. */
const withoutFiles = (name: Name, value: unknown): unknown =>
  name === "images" || name === "documents"
    ? join(
        name,
        [...split(name, value)].flatMap(([key, { value: photo }]) => ((photo as AdPhoto).file ? [] : [[key, photo]])),
      )
    : value;

/**
 * Puts on its way what is confirmed. When the ad's owner turns away, his drafts go along, but for numbers: half of one is
 * another one. What the moderators wait for goes alone, lest something else is published with it.
 */
export function launch(unsent: Unsent, { isLeaving, published }: { isLeaving?: boolean; published?: object }): Unsent {
  const left = edit(isLeaving ? unsent.draft : {}, (entry, name) => {
    const value = withoutFiles(name, entry.value);
    return entry.isRefused || isNumber(name) || isSame(name, entry.base, value) ? undefined : { ...entry, value };
  });
  const all = flatten(flatten(unsent.sent, unsent.confirmed), left);
  const forReview = edit(published ? {} : all, (entry) => (entry.isForReview ? entry : undefined));
  const sent = isEmpty(forReview) ? all : forReview;
  return {
    ...unsent,
    sent,
    confirmed: edit(all, (entry, name) => (sent[name] ? undefined : entry)),
    draft: edit(unsent.draft, (entry, name) => (left[name] ? { ...entry, base: left[name].value } : entry)),
  };
}

/** It has arrived. For a moment another save may put back what was there before; after that, whoever is later counts. */
export const arrive = ({ saved = [], sent = {}, ...others }: Unsent, at: number, took = 0): Unsent => ({
  ...others,
  saved: [
    edit(sent, (entry) => ({ ...entry, at, until: at + took + OVERLAP_MS })),
    // What was changed once more isn't put back.
    ...saved.map((entries) =>
      edit(entries, (entry, name) => {
        const { [name]: later } = sent;
        return later ? { ...entry, value: merge(name, later, entry.value, 0) } : entry;
      }),
    ),
  ].filter((entries) => !isEmpty(entries)),
});

/** What the server refuses stands in its steps again, for the owner to mend. */
export function refuse({ saved, sent = {}, confirmed, draft }: Unsent): Unsent {
  const isUntouched = (name: Name, entry: Entry) => sent[name] && isSame(name, entry.base, entry.value);
  const refused = edit(sent, (entry, name) => (confirmed?.[name] ? undefined : { ...entry, isRefused: true }));
  const others = edit(draft, (entry, name) => (isUntouched(name, entry) ? undefined : entry));
  return { saved, confirmed: slipOut(sent, confirmed), draft: flatten(refused, others) };
}
