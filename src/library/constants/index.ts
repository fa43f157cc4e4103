export * from "./cars";
export * from "./chat";
export * from "./credit";
export * from "./files";
export * from "./legal";
export * from "./places";
export * from "./regions";
export * from "./users";
