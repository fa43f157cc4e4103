export { AdsubmissionScreen } from "./container";
export * from "./types";
