export { RatingScreen } from "./container";
export * from "./types";
