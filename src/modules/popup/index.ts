export { PopupScreen } from "./container";
export * from "./types";
