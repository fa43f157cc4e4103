export { kavoidActions } from "./actions";
export { KavoidScreen } from "./KavoidScreen";
