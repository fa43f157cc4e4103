export { PromoOffersScreen } from "./container";
export * from "./types";
