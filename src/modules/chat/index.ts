export { ChatScreen } from "./container";
export * from "./types";
