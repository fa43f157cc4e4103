export { popupActions } from "./actions";
