export { ProfileScreen } from "./container";
export * from "./types";
