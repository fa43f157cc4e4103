import type { RootState } from "../types";
import { createSelector } from "./createSelector";

/** The ad that the wizard works on. */
export const slTargetAd = ({ ad }: RootState) => (ad.isEdit ? ad.targetEditAd : ad.targetInfoAd);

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
