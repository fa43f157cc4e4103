import { dark, dismissOverlay, event, type Feature, notBuiltScreen, overlay, sends, transparent } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { INSURE_PAYMENT_SUCCESS_CLOSE_MODAL, INSURE_PAYMENT_SUCCESS_OPEN_MODAL } from "./types";

const actions = { onOpenPaymentSuccessModal: sends(INSURE_PAYMENT_SUCCESS_OPEN_MODAL) };

declare module "@/store/methods" {
  interface MethodRegistry {
    insurePaymentSuccess: typeof actions;
  }
}

/** Tells that an insurance is paid. */
export const insurePaymentSuccess = {
  actions: { insurePaymentSuccess: actions },
  screens: { insurePaymentSuccess: notBuiltScreen("insurePaymentSuccess", INSURE_PAYMENT_SUCCESS_CLOSE_MODAL) },
  nav: {
    [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: overlay("insurePaymentSuccess", { options: { ...dark, ...transparent } }),
    [INSURE_PAYMENT_SUCCESS_CLOSE_MODAL]: dismissOverlay("insurePaymentSuccess"),
  },
  reports: { [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: event(ANALYTICS_EVENT_TYPE.OSAGO_FORM_DONE_POLICY_PAGE) },
} satisfies Feature;
