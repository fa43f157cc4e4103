import { RESET_ROOT_STORAGE } from "../app/types";
import { createReducer, takeOld } from "../createReducer";
import type { UserSlice } from "../slices";

const noLogin = { sessionId: "", stateUser: "", nonce: "", isConfirming: false };

const initial: UserSlice = {
  ...noLogin,
  accountsMergingMode: false,
  creditStatuses: {},
  creditPotential: {},
  creditLimitPotential: {},
};

export const user = createReducer<UserSlice>(initial, {
  [RESET_ROOT_STORAGE]: takeOld("user"),
  "EnterName/ENTER_NAME_SET_USER_INFO": (state, payload) => ({ ...state, ...payload.user }),
  "Kavoid/KAVOID_SET_ACCOUNTS_MERGING_MODE": (state) => ({ ...state, accountsMergingMode: true }),
  "Kavoid/KAVOID_SAVE_SATE": (state, login) => ({ ...state, ...login }),
  "Kavoid/KAVOID_STEP_ONE_FAILD": (state) => ({ ...state, ...noLogin }),
  // Whoever has signed in, an answer to an earlier login is no longer expected.
  "Kavoid/KAVOID_STEP_TWO_SUCCESS": (state) => ({ ...state, ...noLogin }),
  "Offers/OFFERS_GET_CREDIT_STATUSES_SUCCESS": (state, { creditStatuses }) => ({
    ...state,
    creditStatuses: creditStatuses ?? {},
  }),
  // The slice calls the credit rating a potential, and the potential a limit.
  "Offers/OFFERS_SET_CREDIT_RATING_SUCCESS": (state, { creditRating }) => ({
    ...state,
    creditPotential: creditRating ?? {},
  }),
  "Offers/OFFERS_SET_CREDIT_POTENTIAL_SUCCESS": (state, { creditPotential }) => ({
    ...state,
    creditLimitPotential: creditPotential ?? {},
  }),
  "EnterName/ENTERNAME_LOAD_USER_SETTINGS_SUCCESS": (state, { settings }) => ({ ...state, settings }),
});
