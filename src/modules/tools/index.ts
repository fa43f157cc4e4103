export { ToolsScreen } from "./container";
export * from "./types";
