export { carBuybackActions } from "./actions";
export { CarBuybackScreen } from "./CarBuybackScreen";
