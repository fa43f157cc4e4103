export { OnboardingScreen } from "./container";
export * from "./types";
