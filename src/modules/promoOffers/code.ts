export { promoOffersActions } from "./actions";
export { PromoOffersScreen } from "./PromoOffersScreen";
