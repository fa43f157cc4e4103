export { KavoidScreen } from "./container";
export * from "./types";
