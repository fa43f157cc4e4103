export { SellFlyer, type SellFlyerProps } from "./SellFlyer";
