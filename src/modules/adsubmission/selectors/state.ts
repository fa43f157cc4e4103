import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import { type AdCar, type AdWizardStep, CreateDraftStatus } from "../types";
import { slDraft } from "./draft";

const slStep = ({ ad }: RootState) => ad.step;

/** Whether an ad is edited that was there before; else the wizard makes a new one. */
export const slIsEditMod = ({ ad }: RootState): boolean => ad.isEdit;

/** What came of the check by number. */
export const slStatusAdSubmission = ({ ad }: RootState): CreateDraftStatus | "none" =>
  ad.isEdit ? CreateDraftStatus.Success : ad.statusCheckVin;

/** The numbers that the check starts from. */
export const slAdVin = createSelector([slDraft], ({ vin, body_number }) => vin ?? body_number);
export const slAdRegNumber = createSelector([slDraft], ({ reg_number }) => reg_number);

/** The first thing that an ad lacks. Whoever has written a description has seen everything before it. */
function findMissing({ moderation_status, data }: AdCar, step: AdWizardStep): AdWizardStep | undefined {
  if (moderation_status && moderation_status !== "pending") return "preview";
  if (!data) return undefined;
  if (data.description !== undefined) return "preview";
  if (data.images?.length) return "description";
  if (data.price) return "photo";
  if (data.city) return "price";
  if (data.option_groups) return "city";
  return step === "option" ? "option" : "data";
}

/** The step at which the wizard opens. */
export const slInProcess = createSelector(
  [
    slIsEditMod,
    slStep,
    ({ ad }: RootState): AdCar | undefined => ad.cars[ad.targetEditAd.car_id ?? ""],
    ({ app, options }: RootState) => options.isAuth && !app.isShowInfoWelcomAd,
  ],
  (isEdit, step, stored, isWelcomed): AdWizardStep => {
    if (!isEdit && step) return step;
    return (stored && findMissing(stored, step)) ?? (isWelcomed ? "vin" : "");
  },
);
