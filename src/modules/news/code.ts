export { newsActions } from "./actions";
