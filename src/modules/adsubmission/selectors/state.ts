import { isEqualObject } from "@/library/Utils/objects";
import { slTargetAd } from "@/store/selectors/ad";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import { FORM_FIELDS, isMissing } from "../fields";
import type { AdData, AdWizardStep, CreateDraftStatus } from "../types";
import { isFurther } from "../wizard";

/** What came of the check by number. */
export const slStatusAdSubmission = ({ ad }: RootState): CreateDraftStatus | "none" =>
  ad.isEdit ? "success" : ad.statusCheckVin;

/** The first part that the ad lacks. Whoever has written a description has seen everything before it. */
function findMissing(ad: AdData): AdWizardStep {
  if (ad.description !== undefined) return "preview";
  if (ad.images?.length) return "description";
  if (ad.price) return "photo";
  if (ad.city) return "price";
  // Every save sends a list of options: an empty one says nothing.
  if (ad.option_groups?.length) return "city";
  return FORM_FIELDS.some((field) => isMissing(ad, field)) ? "data" : "option";
}

/** Which parts of an ad have a step of their own; all others are in the form. */
export const STEP_OF: { [Name in keyof AdData]?: AdWizardStep } = {
  option_groups: "option",
  city: "city",
  price: "price",
  images: "photo",
  description: "description",
};

/**
 * The step at which the wizard opens: where its owner has stopped in the middle, else behind all that he has done, here
 * or elsewhere.
 */
export const slInProcess = createSelector(
  [({ ad }: RootState) => ad.isEdit, ({ ad }: RootState) => ad.step, slTargetAd, ({ ad }: RootState) => ad.unsent],
  (isEdit, step, { car_id, data = {} }, unsent): AdWizardStep => {
    if (isEdit) return "preview";
    if (!car_id) return step;
    const missing = findMissing(data);
    const begun = Object.entries(unsent[car_id]?.draft ?? {}).flatMap(([name, { base, value }]) => {
      const part = STEP_OF[name as keyof AdData] ?? "data";
      // The server has it since its owner turned away. More may come, unless he has gone on with the next elsewhere.
      const isDone = isEqualObject(base, value) && (part === "data" || isFurther(missing, part, 1));
      return isDone || name === "documents" ? [] : part;
    });
    if (begun.length > 0) return begun.reduce((first, other) => (isFurther(first, other) ? other : first));
    // What the check has found stands there until its owner goes on.
    const hasStarted = step !== "vin" || missing !== "data";
    return hasStarted && isFurther(missing, step) ? missing : step;
  },
);
