export { insurePaymentSuccessActions } from "./actions";
export { InsurePaymentSuccessScreen } from "./InsurePaymentSuccessScreen";
