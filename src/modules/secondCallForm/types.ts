import type { SignInRequest } from "@/modules/kavoid/types";

export const SECOND_CALL_FORM_OPEN = "SecondCallForm/SECOND_CALL_FORM_OPEN";
export const SECOND_CALL_FORM_CLOSE = "SecondCallForm/SECOND_CALL_FORM_CLOSE";
export const SECOND_CALL_SAVE_FORM = "SecondCallForm/SECOND_CALL_SAVE_FORM";
export const SECOND_CALL_SAVE_DRAFT = "SecondCallForm/SECOND_CALL_SAVE_DRAFT";
export const SECOND_CALL_CLEAR_FORM = "SecondCallForm/SECOND_CALL_CLEAR_FORM";
export const SECOND_CALL_OPEN_KAVO_ID = "SecondCallForm/SECOND_CALL_OPEN_KAVO_ID";
export const SECOND_CALL_SEND_FORM = "SecondCallForm/SECOND_CALL_SEND_FORM";
export const SECOND_CALL_SEND_FORM_SUCCESS = "SecondCallForm/SECOND_CALL_SEND_FORM_SUCCESS";
export const SECOND_CALL_SEND_FORM_FAILED = "SecondCallForm/SECOND_CALL_SEND_FORM_FAILED";

declare module "@/store/payloads" {
  interface Payloads {
    [SECOND_CALL_FORM_OPEN]: { applicationId?: string };
    [SECOND_CALL_FORM_CLOSE]: undefined;
    [SECOND_CALL_SAVE_FORM]: { form: SavedAnswers };
    [SECOND_CALL_SAVE_DRAFT]: { draft: SavedAnswers };
    [SECOND_CALL_CLEAR_FORM]: { isForce: boolean };
    [SECOND_CALL_OPEN_KAVO_ID]: SignInRequest | undefined;
    [SECOND_CALL_SEND_FORM]: undefined;
    [SECOND_CALL_SEND_FORM_SUCCESS]: undefined;
    [SECOND_CALL_SEND_FORM_FAILED]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    secondCall: SecondCallSlice;
  }
}

/** As the fields of the form hold them, by the names under which the bank gets them. */
export type SavedAnswers = Partial<Record<string, string | number>>;

export interface SecondCallSlice {
  /** Of the last link that named one. */
  applicationId?: string;
  form: SavedAnswers;
  /** What stands in a step that isn't finished: the bank doesn't get it. */
  draft?: SavedAnswers;
  /** Milliseconds since the epoch. Later nobody relies on these answers. */
  expireDate?: number;
}
