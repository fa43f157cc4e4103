export { TutorialScreen } from "./container";
export * from "./types";
