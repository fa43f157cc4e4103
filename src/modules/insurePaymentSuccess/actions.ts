import { sends } from "@/feature";
import { INSURE_PAYMENT_SUCCESS_CLOSE_MODAL, INSURE_PAYMENT_SUCCESS_OPEN_MODAL } from "./types";

export const insurePaymentSuccessActions = {
  onOpenPaymentSuccessModal: sends(INSURE_PAYMENT_SUCCESS_OPEN_MODAL),
  onClosePaymentSuccessModal: sends(INSURE_PAYMENT_SUCCESS_CLOSE_MODAL),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    insurePaymentSuccess: typeof insurePaymentSuccessActions;
  }
}
