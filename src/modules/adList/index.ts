export { AdListScreen } from "./container";
export * from "./types";
