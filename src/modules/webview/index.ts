export { WebviewScreen } from "./container";
export * from "./types";
