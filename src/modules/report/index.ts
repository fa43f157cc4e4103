export { ReportScreen } from "./container";
export * from "./types";
