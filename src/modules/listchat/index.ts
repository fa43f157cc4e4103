export { ListchatScreen } from "./container";
export * from "./types";
