export { NewsScreen } from "./container";
export * from "./types";
