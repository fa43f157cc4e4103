export { CreditHintScreen, CreditRatingScreen, LowCreditRatingScreen, NoCreditRatingScreen } from "./container";
export * from "./types";
