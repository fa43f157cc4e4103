export { SubsearcheditScreen } from "./container";
export * from "./types";
