export { SellAutoScreen } from "./container";
export * from "./types";
