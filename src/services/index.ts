export * from "./Config";
export * from "./Navigation";
export * from "./Performance";
export * from "./Platform";
