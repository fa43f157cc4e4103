export { carSelectionActions } from "./actions";
export { CarSelectionScreen } from "./CarSelectionScreen";
