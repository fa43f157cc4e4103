import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { Analytics } from "@/services/Analytics";
import { watch } from "@/store/session";
import type { UserSlice } from "@/store/slices";
import type { Action, RootState } from "@/store/types";
import {
  OFFERS_GET_CREDIT_STATUSES,
  OFFERS_GET_CREDIT_STATUSES_FAILED,
  OFFERS_GET_CREDIT_STATUSES_SUCCESS,
  OFFERS_SET_CREDIT_POTENTIAL_SUCCESS,
  OFFERS_SET_CREDIT_RATING_SUCCESS,
} from "../types";

export const onSetCreditRequests: Action<{ creditRequests?: UserSlice["creditStatuses"] }, Promise<unknown>> =
  ({ creditRequests }) =>
  async (dispatch) =>
    dispatch({ type: OFFERS_GET_CREDIT_STATUSES_SUCCESS, payload: { creditStatuses: creditRequests } });

export const onSetCreditRating: Action<{ creditRating?: UserSlice["creditPotential"] }, Promise<unknown>> =
  ({ creditRating }) =>
  async (dispatch) =>
    creditRating ? dispatch({ type: OFFERS_SET_CREDIT_RATING_SUCCESS, payload: { creditRating } }) : false;

export const onSetCreditPotential: Action<{ creditPotential?: UserSlice["creditLimitPotential"] }, Promise<unknown>> =
  ({ creditPotential }) =>
  async (dispatch) => {
    if (!creditPotential) return false;
    const { amount } = creditPotential;
    if (amount) Analytics.setUserProperties({ credit_potential: String(amount) });
    return dispatch({ type: OFFERS_SET_CREDIT_POTENTIAL_SUCCESS, payload: { creditPotential } });
  };

/** Whether the live channel has told something of the user's credits between the two. */
const hasNews = ({ user: before }: RootState, { user }: RootState) =>
  user.creditStatuses !== before.creditStatuses || user.creditPotential !== before.creditPotential;

/** Reads anew what the banks have decided about the user. With `isFon` no screen shows that it is going on. */
export const onGetCreditInfo: Action<{ isFon?: boolean }, Promise<boolean | undefined>> =
  ({ isFon = false }, func) =>
  async (dispatch, getState) => {
    if (!getState().options.isAuth) return undefined;
    if (!isFon) dispatch({ type: OFFERS_GET_CREDIT_STATUSES });
    const isLatest = watch(getState, { latest: "offers.onGetCreditInfo" });
    const ask = async () => {
      const before = getState();
      const answer = await RestV2.request("getCreditRequestStatus", { tokens: [ClientTokenType.JWT] });
      // A newer load doesn't stop this request, which may end after its own.
      if (!isLatest()) throw new Error("A newer load has begun");
      return hasNews(before, getState()) ? undefined : answer;
    };
    try {
      // An answer may be older than the news that has come while it was on its way.
      const answer = (await ask()) ?? (await ask());
      if (!answer) throw new Error("Newer decisions are known");
      const { creditRequests, rating = {}, potential = {} } = answer;
      const { creditMax, level, loanRate, consumerLoan = {} } = potential;
      const { decision, amount } = consumerLoan;
      const creditRating = { status: rating.financialStatus || "undefined", expiredDate: rating.expiredDate };
      const creditPotential = { decision, amount, creditMax, level, loanRate };
      await dispatch(onSetCreditRequests({ creditRequests }, func));
      await dispatch(onSetCreditRating({ creditRating }, func));
      await dispatch(onSetCreditPotential({ creditPotential }, func));
      return true;
    } catch (error) {
      log("@func", "offers.onGetCreditInfo err:", error);
      dispatch({ type: OFFERS_GET_CREDIT_STATUSES_FAILED });
      return false;
    }
  };
