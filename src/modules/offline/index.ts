export { OfflineScreen } from "./container";
export * from "./types";
