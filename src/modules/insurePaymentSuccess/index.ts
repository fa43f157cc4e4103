export { InsurePaymentSuccessScreen } from "./container";
export * from "./types";
