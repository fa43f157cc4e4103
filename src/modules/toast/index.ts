export { ToastScreen } from "./container";
export * from "./types";
