export { StoryScreen } from "./container";
export * from "./types";
