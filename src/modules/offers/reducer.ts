import { createReducer } from "@/store/createReducer";
import type { CreditSlice } from "./types";

export const credit = createReducer<CreditSlice>({ carCreditCalculate: {} }, {});
