export const INSURE_PAYMENT_SUCCESS_OPEN_MODAL = "InsurePaymentSuccess/INSURE_PAYMENT_SUCCESS_OPEN_MODAL";
export const INSURE_PAYMENT_SUCCESS_CLOSE_MODAL = "InsurePaymentSuccess/INSURE_PAYMENT_SUCCESS_CLOSE_MODAL";

declare module "@/store/payloads" {
  interface Payloads {
    [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: undefined;
    [INSURE_PAYMENT_SUCCESS_CLOSE_MODAL]: undefined;
  }
}
