export { InfoScreen } from "./container";
export * from "./types";
