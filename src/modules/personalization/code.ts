export { personalizationActions } from "./actions";
export { PersonalizationScreen } from "./PersonalizationScreen";
