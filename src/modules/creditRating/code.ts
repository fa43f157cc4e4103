export { creditRatingActions } from "./actions";
export { CreditHintScreen } from "./CreditHintScreen";
export { CreditRatingScreen } from "./CreditRatingScreen";
export { LowCreditRatingScreen, NoCreditRatingScreen } from "./ResultScreens";
