export { chatActions } from "./actions";
export { ChatScreen } from "./ChatScreen";
