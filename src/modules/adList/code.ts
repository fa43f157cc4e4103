export { adListActions } from "./actions";
