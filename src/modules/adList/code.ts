export { AdListScreen } from "./AdListScreen";
export { adListActions } from "./actions";
