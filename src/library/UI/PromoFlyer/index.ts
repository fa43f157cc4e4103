export { PromoFlyer, type PromoFlyerProps } from "./PromoFlyer";
