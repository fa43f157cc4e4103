export { filterActions } from "./actions";
