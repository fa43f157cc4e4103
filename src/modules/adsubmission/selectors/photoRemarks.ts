import { map, record, text } from "@/library/Utils/shapes";
import { createSelector } from "@/store/selectors/createSelector";
import { slAdRemarks } from "./draft";

const Remarks = map(record({}, { message: text }));

/** What the moderators say of single photos, by the photo's uuid. */
export const slPhotoRemarks = createSelector([slAdRemarks], ({ images }) => Remarks(images) ?? {});
