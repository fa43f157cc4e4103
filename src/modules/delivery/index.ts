export { DeliveryScreen } from "./container";
export * from "./types";
