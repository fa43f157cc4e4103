export { listchatActions } from "./actions";
export { ListchatScreen } from "./ListchatScreen";
