export { SearchScreen } from "./container";
export * from "./types";
