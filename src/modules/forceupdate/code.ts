export { forceupdateActions } from "./actions";
export { ForceupdateScreen } from "./ForceupdateScreen";
