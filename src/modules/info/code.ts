export { infoActions } from "./actions";
export { InfoScreen } from "./InfoScreen";
