export { VideoviewerScreen } from "./container";
export * from "./types";
