export { suggestActions } from "./actions";
export { SuggestScreen } from "./SuggestScreen";
