export { subsearcheditActions } from "./actions";
export { SubsearcheditScreen } from "./SubsearcheditScreen";
