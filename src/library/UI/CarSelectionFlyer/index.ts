export { CarSelectionFlyer, type CarSelectionFlyerProps } from "./CarSelectionFlyer";
