export { toastActions } from "./actions";
export { ToastScreen } from "./ToastScreen";
