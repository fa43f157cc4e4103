export { BuyoutFlyer, type BuyoutFlyerProps } from "./BuyoutFlyer";
