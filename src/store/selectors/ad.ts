import type { RootState } from "../types";
import { createSelector } from "./createSelector";

type AdCar = RootState["ad"]["targetEditAd"];
type Entries = RootState["ad"]["unsent"][string];

/** The ad as its owner means it: with what he has entered and the server doesn't have yet. */
export function layOver(ad: AdCar, entries: Entries = {}): AdCar {
  const entered = Object.entries(entries).map(([name, { value }]) => [name, value]);
  return entered.length > 0 ? { ...ad, data: { ...ad.data, ...Object.fromEntries(entered) } } : ad;
}

/** Without what still stands in a step that nobody has confirmed. */
export const pickRipe = (entries: Entries = {}): Entries =>
  Object.fromEntries(
    Object.entries(entries).flatMap(([name, entry]) => {
      const ripe = entry.isBegun ? entry.under : entry;
      return ripe && !ripe.isBegun ? [[name, ripe]] : [];
    }),
  );

const slStoredAd = ({ ad }: RootState): AdCar => (ad.isEdit ? ad.targetEditAd : ad.targetInfoAd);
const slEntries = (state: RootState): Entries | undefined => state.ad.unsent[slStoredAd(state).car_id ?? ""];

/** The ad that the wizard works on, as it would be published now. */
export const slTargetAd = createSelector([slStoredAd, slEntries], (ad, entries) => layOver(ad, pickRipe(entries)));
/** The same as its steps show it. */
export const slEnteredAd = createSelector([slStoredAd, slEntries], layOver);

/** The photos of its documents, as `DocList` starts from them. */
export const slAdDoc = createSelector([slTargetAd], ({ data }) => {
  const { driver_license, sts, pts } = data?.documents ?? {};
  const slot = (side?: { urls?: { url_original?: string } }) => {
    const uri = side?.urls?.url_original;
    return uri ? { uri, isLoad: true, isError: false } : null;
  };
  return {
    driveDoc: slot(driver_license?.front),
    stsFront: slot(sts?.front),
    stsBack: slot(sts?.back),
    ptsFront: slot(pts?.front),
    ptsBack: slot(pts?.back),
  };
});
