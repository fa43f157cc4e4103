export { CarBuybackScreen } from "./container";
export * from "./types";
