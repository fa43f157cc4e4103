export * from "./AppUpdater";
export * from "./Config";
export * from "./Cookie";
export * from "./Kavoscope";
export * from "./Navigation";
export * from "./Performance";
export * from "./Platform";
