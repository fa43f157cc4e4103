import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { createReducer } from "@/store/createReducer";
import type { CreditSlice } from "./types";

const initial: CreditSlice = { carCreditCalculate: {} };

export const credit = createReducer<CreditSlice>(initial, { [PROFILE_LOGOUT]: () => initial });
