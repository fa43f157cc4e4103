export { CustomToast, type CustomToastHandle, type CustomToastProps, type ToastContent } from "./CustomToast";
