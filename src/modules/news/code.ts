export { newsActions } from "./actions";
export { NewsScreen } from "./NewsScreen";
