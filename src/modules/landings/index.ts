export { CheryScreen, TeslaScreen } from "./container";
export * from "./types";
