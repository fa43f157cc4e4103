import type { SignInRequest } from "@/modules/kavoid/types";

export const SECOND_CALL_FORM_OPEN = "SecondCallForm/SECOND_CALL_FORM_OPEN";
export const SECOND_CALL_FORM_CLOSE = "SecondCallForm/SECOND_CALL_FORM_CLOSE";
export const SECOND_CALL_SAVE_FORM = "SecondCallForm/SECOND_CALL_SAVE_FORM";
export const SECOND_CALL_CLEAR_FORM = "SecondCallForm/SECOND_CALL_CLEAR_FORM";
export const SECOND_CALL_OPEN_KAVO_ID = "SecondCallForm/SECOND_CALL_OPEN_KAVO_ID";
export const SECOND_CALL_SEND_FORM = "SecondCallForm/SECOND_CALL_SEND_FORM";
export const SECOND_CALL_SEND_FORM_SUCCESS = "SecondCallForm/SECOND_CALL_SEND_FORM_SUCCESS";
export const SECOND_CALL_SEND_FORM_FAILED = "SecondCallForm/SECOND_CALL_SEND_FORM_FAILED";

declare module "@/store/payloads" {
  interface Payloads {
    [SECOND_CALL_FORM_OPEN]: { applicationId?: string };
    [SECOND_CALL_FORM_CLOSE]: undefined;
    [SECOND_CALL_CLEAR_FORM]: { isForce: boolean };
    [SECOND_CALL_OPEN_KAVO_ID]: SignInRequest | undefined;
    [SECOND_CALL_SEND_FORM]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    secondCall: SecondCallSlice;
  }
}

export interface SecondCallSlice {
  applicationId?: string;
  form: Record<string, unknown>;
  /** Milliseconds since the epoch. */
  expireDate?: number;
}
