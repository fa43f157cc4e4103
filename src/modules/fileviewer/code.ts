export { fileviewerActions } from "./actions";
export { FileviewerScreen } from "./FileviewerScreen";
