import type { UserSlice } from "@/store/slices";

export const OFFERS_SHOW = "Offers/OFFERS_SHOW";
export const OFFERS_CLOSE = "Offers/OFFERS_CLOSE";
export const OFFERS_GET_CREDIT_STATUSES = "Offers/OFFERS_GET_CREDIT_STATUSES";
export const OFFERS_GET_CREDIT_STATUSES_SUCCESS = "Offers/OFFERS_GET_CREDIT_STATUSES_SUCCESS";
export const OFFERS_GET_CREDIT_STATUSES_FAILED = "Offers/OFFERS_GET_CREDIT_STATUSES_FAILED";
export const OFFERS_SET_CREDIT_RATING_SUCCESS = "Offers/OFFERS_SET_CREDIT_RATING_SUCCESS";
export const OFFERS_SET_CREDIT_POTENTIAL_SUCCESS = "Offers/OFFERS_SET_CREDIT_POTENTIAL_SUCCESS";

declare module "@/store/payloads" {
  interface Payloads {
    [OFFERS_SHOW]: { mod?: string } | undefined;
    [OFFERS_CLOSE]: undefined;
    [OFFERS_GET_CREDIT_STATUSES]: undefined;
    [OFFERS_GET_CREDIT_STATUSES_SUCCESS]: Partial<Pick<UserSlice, "creditStatuses">>;
    [OFFERS_GET_CREDIT_STATUSES_FAILED]: undefined;
    [OFFERS_SET_CREDIT_RATING_SUCCESS]: { creditRating?: UserSlice["creditPotential"] };
    [OFFERS_SET_CREDIT_POTENTIAL_SUCCESS]: { creditPotential?: UserSlice["creditLimitPotential"] };
  }
}

declare module "@/store/types" {
  interface RootState {
    credit: CreditSlice;
  }
}

export interface CreditSlice {
  carCreditCalculate: { monthPayment?: number };
}
