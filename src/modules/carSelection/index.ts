export { CarSelectionScreen } from "./container";
export * from "./types";
