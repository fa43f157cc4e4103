export { FilterScreen } from "./container";
export * from "./types";
