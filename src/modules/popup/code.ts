export { popupActions } from "./actions";
export { PopupScreen } from "./PopupScreen";
