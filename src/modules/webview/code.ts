export { webviewActions } from "./actions";
export { WebviewScreen } from "./WebviewScreen";
