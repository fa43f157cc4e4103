import { createContext, useContext } from "react";

/** The steps in their order, and what stands above each. */
export const STEPS = {
  personalInfo: "Личные данные",
  documentInfo: "Документы",
  familyInfo: "Сведения о семье",
  workInfo: "Сведения о занятости",
  agreementInfo: "Еще чуть-чуть",
} as const;
export type StepName = keyof typeof STEPS;
export const STEP_NAMES = Object.keys(STEPS) as StepName[];

/** The form around a step. */
interface FormWay {
  next(): void;
  back(): void;
}

/** Leads from one step to its neighbours. */
export const FormNavigation = createContext<FormWay>({ next() {}, back() {} });
export const useFormNavigation = (): FormWay => useContext(FormNavigation);
