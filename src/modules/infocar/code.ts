export { infocarActions } from "./actions";
export { InfocarScreen } from "./InfocarScreen";
