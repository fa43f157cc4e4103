export { ANALYTICS_EVENT_TYPE } from "./analytics";
export * from "./cars";
export * from "./chat";
export * from "./credit";
export * from "./files";
export * from "./legal";
export * from "./places";
export * from "./regions";
export * from "./users";
