import { functionLast } from "@/library/Utils/timing";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import { INFOCAR_CHANGE_CREDIT_PAYMENT } from "../types";

const CALCULATOR_MS = 100;

/** The calculator tells every change of its sliders. */
export const onCreditCarCalculate: Action<{ monthPayment?: number }> =
  ({ monthPayment }) =>
  async (dispatch, getState) => {
    const isSame = watch(getState, { isPublic: true, car: true });
    const store = () => {
      if (isSame()) dispatch({ type: INFOCAR_CHANGE_CREDIT_PAYMENT, payload: { monthPayment } });
    };
    functionLast(`functionLast_${INFOCAR_CHANGE_CREDIT_PAYMENT}`, store, CALCULATOR_MS);
  };

/** What was worked out for one car says nothing of the next. */
export const forgetPayment = (): Operation => (dispatch, getState) => {
  if (getState().credit.carCreditCalculate.monthPayment === undefined) return;
  dispatch({ type: INFOCAR_CHANGE_CREDIT_PAYMENT, payload: {} });
};
