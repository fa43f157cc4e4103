export * from "./draft";
export * from "./form";
export * from "./lists";
export * from "./state";
