import type { ToastMessage } from "@/store/app/types";
import type { OptionsSlice } from "@/store/slices";

export const RATING_OPEN_RETING = "Rating/RATING_OPEN_RETING";
export const RATING_CLOSE_OVERLAY = "Rating/RATING_CLOSE_OVERLAY";
export const RATING_FEEDBACK_CLOSE_MODAL = "Rating/RATING_FEEDBACK_CLOSE_MODAL";
export const RATING_OPEN_FEEDBACK = "Rating/RATING_OPEN_FEEDBACK";
export const RATING_SAVE_RATING = "Rating/RATING_SAVE_RATING";
export const RATING_SEND_RATING = "Rating/RATING_SEND_RATING";
export const RATING_SEND_RATING_SUCCESS = "Rating/RATING_SEND_RATING_SUCCESS";
export const RATING_SEND_RATING_FAILD = "Rating/RATING_SEND_RATING_FAILD";
export const RATING_OPEN_TOAST = "Rating/RATING_OPEN_TOAST";

declare module "@/store/payloads" {
  interface Payloads {
    [RATING_OPEN_RETING]: undefined;
    [RATING_CLOSE_OVERLAY]: undefined;
    [RATING_OPEN_FEEDBACK]: undefined;
    [RATING_FEEDBACK_CLOSE_MODAL]: undefined;
    [RATING_SAVE_RATING]: { optionsReport?: Partial<OptionsSlice["optionsReport"]> };
    [RATING_SEND_RATING]: undefined;
    [RATING_SEND_RATING_SUCCESS]: undefined;
    [RATING_SEND_RATING_FAILD]: undefined;
    [RATING_OPEN_TOAST]: ToastMessage;
  }
}
