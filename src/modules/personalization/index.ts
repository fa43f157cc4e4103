export { PersonalizationScreen } from "./container";
export * from "./types";
