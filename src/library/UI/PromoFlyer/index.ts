export { Card as FlyerCard } from "./Card";
export { PromoFlyer, type PromoFlyerProps } from "./PromoFlyer";
