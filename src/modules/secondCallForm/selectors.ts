import { isNotNullable } from "@/library/Utils/guards";
import { isEmpty } from "@/library/Utils/objects";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import { type AnswerName, hasPartner, pickAnswers, step1, step2, step3, step4 } from "./answers";
import type { StepName } from "./steps";
import { SECOND_CALL_SEND_FORM } from "./types";

const slSecondCall = (state: RootState) => state.secondCall;

export const slApplicationId = (state: RootState) => state.secondCall.applicationId;
export const slHasAnswers = (state: RootState) => !isEmpty(state.secondCall.form);
export const slIsSending = ({ loaded }: RootState) => Boolean(loaded[SECOND_CALL_SEND_FORM]);

/** What the fields of each step begin with. */
export const slFormInitValue = createSelector([slSecondCall], ({ form, draft }) => {
  const answers = { ...form, ...draft };
  return {
    step1: pickAnswers(answers, step1),
    step2: pickAnswers(answers, step2),
    step3: pickAnswers(answers, step3),
    step4: pickAnswers(answers, step4),
  };
});

/** Many addresses have none of these, and no step insists on them. */
const OPTIONAL: readonly AnswerName[] = ["frame", "building", "livingFrame", "livingBuilding"];

/** The step with which the form opens: the first that isn't finished. */
export const slFormStep = createSelector([slSecondCall], ({ form, draft = {} }): StepName => {
  const isFilled = (name: AnswerName) => isNotNullable(form[name]) || OPTIONAL.includes(name);
  const isLeft = (names: readonly AnswerName[]) => names.some((name) => name in draft);
  const isSingle = !hasPartner(form.familyStatus) && Boolean(form.numOfChildren);
  if (isLeft(step1) || !step1.every(isFilled)) return "personalInfo";
  if (isLeft(step2) || !step2.every(isFilled)) return "documentInfo";
  if (isLeft(step3) || (!step3.every(isFilled) && !isSingle)) return "familyInfo";
  return step4.every(isFilled) && !isLeft(step4) ? "personalInfo" : "workInfo";
});
