export { ReportsScreen } from "./container";
export * from "./types";
