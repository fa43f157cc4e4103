import type { RootState } from "../types";
import { createSelector } from "./createSelector";

/** How much credit the user may expect: in all, to the nearest thousand, and a month. */
export const slCreditLimitPotential = createSelector(
  [({ user }: RootState) => user.creditLimitPotential],
  (potential) => ({
    level: potential?.level,
    decision: potential?.decision,
    maxCreditSumm: Math.round((potential?.creditMax ?? 0) / 1000) * 1000,
    amount: Math.round(potential?.amount ?? 0),
  }),
);
