export { ListcarScreen } from "./container";
export * from "./types";
