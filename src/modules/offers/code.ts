export { offersActions } from "./actions";
export { OffersScreen } from "./OffersScreen";
