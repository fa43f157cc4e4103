import { dark, dismissOverlay, event, type Feature, laterCode, overlay, transparent } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { INSURE_PAYMENT_SUCCESS_CLOSE_MODAL, INSURE_PAYMENT_SUCCESS_OPEN_MODAL } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** Tells that an insurance is paid. */
export const insurePaymentSuccess = {
  actions: { insurePaymentSuccess: group("insurePaymentSuccessActions") },
  screens: { insurePaymentSuccess: screen("InsurePaymentSuccessScreen", { isClear: true }) },
  nav: {
    [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: overlay("insurePaymentSuccess", { options: { ...dark, ...transparent } }),
    [INSURE_PAYMENT_SUCCESS_CLOSE_MODAL]: dismissOverlay("insurePaymentSuccess"),
  },
  reports: { [INSURE_PAYMENT_SUCCESS_OPEN_MODAL]: event(ANALYTICS_EVENT_TYPE.OSAGO_FORM_DONE_POLICY_PAGE) },
} satisfies Feature;
