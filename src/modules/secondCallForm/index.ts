export { SecondCallFormScreen } from "./container";
export * from "./types";
