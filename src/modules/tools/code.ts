export { toolsActions } from "./actions";
