import { sends } from "@/feature";
import { TOAST_CLOSE } from "./types";

export const toastActions = { onClose: sends(TOAST_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    toast: typeof toastActions;
  }
}
