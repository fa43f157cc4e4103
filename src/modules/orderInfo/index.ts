export { OrderInfoScreen } from "./container";
export * from "./types";
