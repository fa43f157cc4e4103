export { PromoFlyer } from "./PromoFlyer";
export type { PromoFlyerProps } from "./types";
