export { FileviewerScreen } from "./container";
export * from "./types";
