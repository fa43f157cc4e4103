import { ENTER_NAME_SET_USER_INFO, ENTERNAME_LOAD_USER_SETTINGS_SUCCESS } from "@/modules/entername/types";
import { KAVOID_SAVE_SATE, KAVOID_SET_ACCOUNTS_MERGING_MODE, KAVOID_STEP_ONE_FAILD } from "@/modules/kavoid/types";
import {
  OFFERS_GET_CREDIT_STATUSES_SUCCESS,
  OFFERS_SET_CREDIT_POTENTIAL_SUCCESS,
  OFFERS_SET_CREDIT_RATING_SUCCESS,
} from "@/modules/offers/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { RESET_ROOT_STORAGE } from "../app/types";
import { createReducer } from "../createReducer";
import type { UserRecord, UserSlice } from "../slices";
import { takeOld } from "./resetRootStorage";

const noLogin = { sessionId: "", stateUser: "", nonce: "" };

const initial: UserSlice = {
  ...noLogin,
  accountsMergingMode: false,
  creditStatuses: {},
  creditPotential: {},
  creditLimitPotential: {},
};

export const user = createReducer<UserSlice>(initial, {
  [RESET_ROOT_STORAGE]: takeOld<UserSlice>("user"),
  [ENTER_NAME_SET_USER_INFO]: (state, payload: { user?: UserRecord }) => ({ ...state, ...payload.user }),
  [KAVOID_SET_ACCOUNTS_MERGING_MODE]: (state) => ({ ...state, accountsMergingMode: true }),
  [KAVOID_SAVE_SATE]: (state, { sessionId, stateUser, nonce }: typeof noLogin) => ({
    ...state,
    sessionId,
    stateUser,
    nonce,
  }),
  [KAVOID_STEP_ONE_FAILD]: (state) => ({ ...state, ...noLogin }),
  [PROFILE_LOGOUT]: () => initial,
  [OFFERS_GET_CREDIT_STATUSES_SUCCESS]: (state, { creditStatuses }: Partial<UserSlice>) => ({
    ...state,
    creditStatuses: creditStatuses ?? {},
  }),
  // The slice calls the credit rating a potential, and the potential a limit.
  [OFFERS_SET_CREDIT_RATING_SUCCESS]: (state, { creditRating }: { creditRating?: UserSlice["creditPotential"] }) => ({
    ...state,
    creditPotential: creditRating ?? {},
  }),
  [OFFERS_SET_CREDIT_POTENTIAL_SUCCESS]: (
    state,
    { creditPotential }: { creditPotential?: UserSlice["creditLimitPotential"] },
  ) => ({ ...state, creditLimitPotential: creditPotential ?? {} }),
  [ENTERNAME_LOAD_USER_SETTINGS_SUCCESS]: (state, { settings }: Pick<UserSlice, "settings">) => ({
    ...state,
    settings,
  }),
});
