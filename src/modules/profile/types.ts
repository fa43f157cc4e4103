import type { SignInRequest } from "@/modules/kavoid/types";

export const PROFILE_LOGOUT_LOADING = "Profile/PROFILE_LOGOUT_LOADING";
export const PROFILE_OPEN_KAVO_ID = "Profile/PROFILE_OPEN_KAVO_ID";
export const PROFILE_LOGOUT = "Profile/PROFILE_LOGOUT";
export const PROFILE_OPEN_INFO = "Profile/PROFILE_OPEN_INFO";
export const PROFILE_OPEN_SUPPORT = "Profile/PROFILE_OPEN_SUPPORT";
export const PROFILE_OPEN_AGREEMENT = "Profile/PROFILE_OPEN_AGREEMENT";
export const PROFILE_OPEN_TOOLS = "Profile/PROFILE_OPEN_TOOLS";
export const PROFILE_OPEN_RATING = "Profile/PROFILE_OPEN_RATING";
export const PROFILE_SAVE_HOST = "Profile/PROFILE_SAVE_HOST";
export const PROFILE_NEW_AD = "Profile/PROFILE_NEW_AD";
export const PROFILE_OPEN_AD_SUBMISSION = "Profile/PROFILE_OPEN_AD_SUBMISSION";
export const PROFILE_OPEN_AD_LIST = "Profile/PROFILE_OPEN_AD_LIST";
export const PROFILE_OPEN_REPORTS = "Profile/PROFILE_OPEN_REPORTS";
export const PROFILE_LOGOUT_LOADING_SUCCESS = "Profile/PROFILE_LOGOUT_LOADING_SUCCESS";
export const PROFILE_LOGOUT_LOADING_FAILED = "Profile/PROFILE_LOGOUT_LOADING_FAILED";
export const CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED = "Profile/CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED";
export const CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED_SUCCESS = "Profile/CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED_SUCCESS";
export const CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED_FAILED = "Profile/CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED_FAILED";
export const RESET_EMPLOYEE_NUMBER_INPUT_BLOCKED = "Profile/RESET_EMPLOYEE_NUMBER_INPUT_BLOCKED";
export const SEND_EMPLOYEE_NUMBER = "Profile/SEND_EMPLOYEE_NUMBER";
export const SEND_EMPLOYEE_NUMBER_SUCCESS = "Profile/SEND_EMPLOYEE_NUMBER_SUCCESS";
export const SEND_EMPLOYEE_NUMBER_FAILED = "Profile/SEND_EMPLOYEE_NUMBER_FAILED";

export const EmployeeActionTypes = {
  CHECK_INPUT_BLOCKED: "CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED",
  CHECK_INPUT_BLOCKED_SUCCESS: "CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED_SUCCESS",
  CHECK_INPUT_BLOCKED_FAILED: "CHECK_EMPLOYEE_NUMBER_INPUT_BLOCKED_FAILED",
  RESET_INPUT_BLOCKED: "RESET_EMPLOYEE_NUMBER_INPUT_BLOCKED",
  SEND_EMPLOYEE_NUMBER: "SEND_EMPLOYEE_NUMBER",
  SEND_EMPLOYEE_NUMBER_SUCCESS: "SEND_EMPLOYEE_NUMBER_SUCCESS",
  SEND_EMPLOYEE_NUMBER_FAILED: "SEND_EMPLOYEE_NUMBER_FAILED",
} as const;

declare module "@/store/payloads" {
  interface Payloads {
    [PROFILE_LOGOUT_LOADING]: undefined;
    [PROFILE_LOGOUT_LOADING_SUCCESS]: undefined;
    [PROFILE_LOGOUT_LOADING_FAILED]: undefined;
    /** `isEnded`: by the server, not by the user. */
    [PROFILE_LOGOUT]: { isEnded?: boolean } | undefined;
    [PROFILE_OPEN_KAVO_ID]: SignInRequest | undefined;
    [PROFILE_OPEN_SUPPORT]: undefined;
    [PROFILE_OPEN_AGREEMENT]: undefined;
    [PROFILE_OPEN_TOOLS]: undefined;
    [PROFILE_OPEN_RATING]: undefined;
    [PROFILE_NEW_AD]: undefined;
    [PROFILE_OPEN_AD_SUBMISSION]: { from?: string; isEdit?: boolean; isNew?: boolean } | undefined;
    [PROFILE_OPEN_AD_LIST]: undefined;
    [PROFILE_OPEN_REPORTS]: undefined;
    [EmployeeActionTypes.CHECK_INPUT_BLOCKED]: undefined;
    /** Whether the server refuses numbers from this device. */
    [EmployeeActionTypes.CHECK_INPUT_BLOCKED_SUCCESS]: boolean;
    [EmployeeActionTypes.RESET_INPUT_BLOCKED]: undefined;
    [EmployeeActionTypes.SEND_EMPLOYEE_NUMBER]: undefined;
    [EmployeeActionTypes.SEND_EMPLOYEE_NUMBER_SUCCESS]: { deviceId?: string; number: number | string };
    [EmployeeActionTypes.SEND_EMPLOYEE_NUMBER_FAILED]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    employee: EmployeeSlice;
  }
}

export interface EmployeeSlice {
  /** null until the server was asked. */
  isInputBlocked: boolean | null;
  isEmployeeNumberSent: boolean;
  isNumberSendError: boolean;
}
