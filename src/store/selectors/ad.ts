import type { RootState } from "../types";
import { createSelector } from "./createSelector";

type AdCar = RootState["ad"]["targetEditAd"];
type AdData = NonNullable<AdCar["data"]>;
type Unsent = RootState["ad"]["unsent"][string];
type Layer = Unsent["sent"];

/** The ad as its owner means it: with what he has entered over what the server has. */
export function layOver(ad: AdCar, ...layers: Layer[]): AdCar {
  const entered = layers.flatMap((layer = {}) => Object.entries(layer).map(([name, { value }]) => [name, value]));
  return entered.length > 0 ? { ...ad, data: { ...ad.data, ...Object.fromEntries(entered) } } : ad;
}

/** The server may keep the message to the moderators to itself. */
export const withMessage = (data: AdData = {}, known: AdCar = {}): AdData => ({
  message: known.data?.message,
  ...data,
});

const slStoredAd = ({ ad }: RootState): AdCar => (ad.isEdit ? ad.targetEditAd : ad.targetInfoAd);
const slUnsent = (state: RootState): Unsent | undefined => state.ad.unsent[slStoredAd(state).car_id ?? ""];

/** The ad that the wizard works on, as it would be published now. */
export const slTargetAd = createSelector([slStoredAd, slUnsent], (ad, unsent) =>
  layOver(ad, ...(unsent?.saved ?? []), unsent?.sent, unsent?.confirmed),
);
/** The same as its steps show it. */
export const slEnteredAd = createSelector([slTargetAd, slUnsent], (ad, unsent) => layOver(ad, unsent?.draft));

type Documents = NonNullable<AdData["documents"]>;
type Side = NonNullable<NonNullable<Documents["sts"]>["front"]>;

/** Where an ad keeps the photos of its documents, by the names that they have in `DocList`. */
const SIDES = {
  driveDoc: ["driver_license", "front"],
  stsFront: ["sts", "front"],
  stsBack: ["sts", "back"],
  ptsFront: ["pts", "front"],
  ptsBack: ["pts", "back"],
} as const;
type Slot = keyof typeof SIDES;

export const listDocuments = (documents: Documents = {}): [Slot, Side][] =>
  (Object.keys(SIDES) as Slot[]).flatMap((slot) => {
    const [name, side] = SIDES[slot];
    const photo = documents[name]?.[side];
    return photo ? [[slot, photo]] : [];
  });

export function joinDocuments(photos: Iterable<readonly [Slot, Side]>): Documents {
  const documents: Documents = {};
  for (const [slot, photo] of photos) {
    const [name, side] = SIDES[slot];
    documents[name] = { ...documents[name], [side]: photo };
  }
  return documents;
}

/** The photos of its documents, as `DocList` starts from them. */
export const slAdDoc = createSelector([slEnteredAd], ({ data }) =>
  Object.fromEntries(
    listDocuments(data?.documents).map(([slot, { file, urls }]) => [
      slot,
      file ? { ...file, isLoad: false } : { uri: urls?.url_original, isLoad: true, isError: false },
    ]),
  ),
);
