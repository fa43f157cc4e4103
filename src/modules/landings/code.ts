export { cheryActions, teslaActions } from "./actions";
export { CheryScreen, TeslaScreen } from "./LandingScreens";
