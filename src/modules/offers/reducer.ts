import { INFOCAR_CHANGE_CREDIT_PAYMENT } from "@/modules/infocar/types";
import { createReducer } from "@/store/createReducer";
import type { CreditSlice } from "./types";

const initial: CreditSlice = { carCreditCalculate: {} };

export const credit = createReducer<CreditSlice>(initial, {
  [INFOCAR_CHANGE_CREDIT_PAYMENT]: (_state, { monthPayment }) => ({ carCreditCalculate: { monthPayment } }),
});
