export * from "./Navigation";
export * from "./Platform";
