export * from "./basics";
export * from "./UI";
