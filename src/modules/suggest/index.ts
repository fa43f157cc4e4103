export { SuggestScreen } from "./container";
export * from "./types";
