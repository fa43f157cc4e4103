import { isNotNullable } from "@/library/Utils/guards";
import { isEmpty } from "@/library/Utils/objects";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import { type AnswerName, hasPartner, pickAnswers, step1, step2, step3, step4 } from "./answers";
import type { StepName } from "./steps";
import { SECOND_CALL_SEND_FORM } from "./types";

const slForm = (state: RootState) => state.secondCall.form;

export const slApplicationId = (state: RootState) => state.secondCall.applicationId;
export const slHasAnswers = (state: RootState) => !isEmpty(slForm(state));
export const slIsSending = ({ loaded }: RootState) => Boolean(loaded[SECOND_CALL_SEND_FORM]);

/** The saved answers of each step. */
export const slFormInitValue = createSelector([slForm], (form) => ({
  step1: pickAnswers(form, step1),
  step2: pickAnswers(form, step2),
  step3: pickAnswers(form, step3),
  step4: pickAnswers(form, step4),
}));

/** The step with which the form opens. */
export const slFormStep = createSelector([slForm], (form): StepName => {
  const isFilled = (name: AnswerName) => isNotNullable(form[name]) || name === "building" || name === "livingBuilding";
  const isSingle = !hasPartner(form.familyStatus) && Boolean(form.numOfChildren);
  if (!step1.every(isFilled)) return "personalInfo";
  if (!step2.every(isFilled)) return "documentInfo";
  if (!step3.every(isFilled) && !isSingle) return "familyInfo";
  return step4.every(isFilled) ? "personalInfo" : "workInfo";
});
