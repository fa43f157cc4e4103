export { InfocarScreen } from "./container";
export * from "./types";
