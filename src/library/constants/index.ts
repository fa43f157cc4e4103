export { ANALYTICS_EVENT_TYPE } from "./analytics";
export * from "./cars";
export * from "./chat";
export * from "./dictionary";
export * from "./files";
export * from "./filter";
export * from "./places";
export * from "./users";
