export { filterActions } from "./actions";
export { FilterScreen } from "./FilterScreen";
