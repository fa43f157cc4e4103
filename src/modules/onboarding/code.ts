export { onboardingActions } from "./actions";
export { OnboardingScreen } from "./OnboardingScreen";
