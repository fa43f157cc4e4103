export { listchatActions } from "./actions";
