export { listcarActions } from "./actions";
export { ListcarScreen } from "./ListcarScreen";
