export const SECOND_CALL_FORM_OPEN = "SecondCallForm/SECOND_CALL_FORM_OPEN";
export const SECOND_CALL_FORM_CLOSE = "SecondCallForm/SECOND_CALL_FORM_CLOSE";
export const SECOND_CALL_SAVE_FORM = "SecondCallForm/SECOND_CALL_SAVE_FORM";
export const SECOND_CALL_CLEAR_FORM = "SecondCallForm/SECOND_CALL_CLEAR_FORM";
export const SECOND_CALL_OPEN_KAVO_ID = "SecondCallForm/SECOND_CALL_OPEN_KAVO_ID";
export const SECOND_CALL_SEND_FORM = "SecondCallForm/SECOND_CALL_SEND_FORM";
export const SECOND_CALL_SEND_FORM_SUCCESS = "SecondCallForm/SECOND_CALL_SEND_FORM_SUCCESS";
export const SECOND_CALL_SEND_FORM_FAILED = "SecondCallForm/SECOND_CALL_SEND_FORM_FAILED";

export interface SecondCallSlice {
  applicationId?: string;
  form: Record<string, unknown>;
  /** Milliseconds since the epoch. */
  expireDate?: number;
}
