export { OffersScreen } from "./container";
export * from "./types";
