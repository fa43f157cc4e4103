export { ForceupdateScreen } from "./container";
export * from "./types";
