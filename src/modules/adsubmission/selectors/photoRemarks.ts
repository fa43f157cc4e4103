import { Remarks } from "@/store/selectors/cars/review";
import { createSelector } from "@/store/selectors/createSelector";
import { slAdRemarks } from "./draft";

/** What the moderators say of single photos, by the photo's uuid. */
export const slPhotoRemarks = createSelector([slAdRemarks], ({ images }) => Remarks(images) ?? {});
