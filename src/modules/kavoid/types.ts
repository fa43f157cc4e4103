import type { WebPage } from "@/store/app/types";
import type { UserRecord, UserSlice } from "@/store/slices";

export const KAVOID_OPEN = "Kavoid/KAVOID_OPEN";
export const KAVOID_CLOSE = "Kavoid/KAVOID_CLOSE";
export const KAVOID_OPEN_WEB = "Kavoid/KAVOID_OPEN_WEB";
export const KAVOID_SAVE_SATE = "Kavoid/KAVOID_SAVE_SATE";
export const KAVOID_SET_ACCOUNTS_MERGING_MODE = "Kavoid/KAVOID_SET_ACCOUNTS_MERGING_MODE";
export const KAVOID_STEP_ONE = "Kavoid/KAVOID_STEP_ONE";
export const KAVOID_STEP_ONE_SUCCESS = "Kavoid/KAVOID_STEP_ONE_SUCCESS";
export const KAVOID_STEP_ONE_FAILD = "Kavoid/KAVOID_STEP_ONE_FAILD";
export const KAVOID_STEP_TWO = "Kavoid/KAVOID_STEP_TWO";
export const KAVOID_STEP_TWO_SUCCESS = "Kavoid/KAVOID_STEP_TWO_SUCCESS";
export const KAVOID_STEP_TWO_FAILD = "Kavoid/KAVOID_STEP_TWO_FAILD";
export const KAVO_ID_ERR_URL = "Kavoid/KAVO_ID_ERR_URL";
export const KAVOID_SET_IS_SHOW_PERMISION_NOTIFY = "Kavoid/KAVOID_SET_IS_SHOW_PERMISION_NOTIFY";
export const KAVOID_RECREATE_USER = "Kavoid/KAVOID_RECREATE_USER";
export const KAVOID_RECREATE_USER_SUCCESS = "Kavoid/KAVOID_RECREATE_USER_SUCCESS";
export const KAVOID_RECREATE_USER_FAILD = "Kavoid/KAVOID_RECREATE_USER_FAILD";

declare module "@/store/payloads" {
  interface Payloads {
    [KAVOID_OPEN]: (SignInRequest & { from?: string }) | undefined;
    [KAVOID_CLOSE]: undefined;
    [KAVOID_OPEN_WEB]: WebPage;
    [KAVOID_SAVE_SATE]: Pick<UserSlice, "sessionId" | "stateUser" | "nonce" | "isConfirming">;
    [KAVOID_SET_ACCOUNTS_MERGING_MODE]: undefined;
    [KAVOID_SET_IS_SHOW_PERMISION_NOTIFY]: undefined;
    [KAVOID_STEP_ONE]: undefined;
    [KAVOID_STEP_ONE_SUCCESS]: { from_label?: string } | undefined;
    [KAVOID_STEP_ONE_FAILD]: undefined;
    [KAVOID_STEP_TWO]: { info?: unknown; from_label?: string } | undefined;
    [KAVOID_STEP_TWO_SUCCESS]:
      | {
          user?: UserRecord;
          isPhoneAuth?: boolean;
          isWebViewAuth?: boolean;
          from_label?: string;
          /** He was signed in already, and has proved once more who he is, as banks want it. */
          isAgain?: boolean;
        }
      | undefined;
    [KAVOID_STEP_TWO_FAILD]: { user?: UserRecord; err?: unknown } | undefined;
    [KAVO_ID_ERR_URL]: { info?: unknown };
    [KAVOID_RECREATE_USER]: undefined;
    [KAVOID_RECREATE_USER_SUCCESS]: undefined;
    [KAVOID_RECREATE_USER_FAILD]: undefined;
  }
}

/** How the login opens. */
export interface SignInRequest {
  /** Whether it may ask for the user's name in the end; each place has its own rule otherwise. */
  isNameRequired?: boolean | null;
  /** "tesla" and "chery" sign in on the page of their brand. */
  mod?: string;
  legal?: string;
  phoneNumber?: string;
}
