import { sends } from "@/feature";
import { POPUP_CLOSE } from "../types";
import { onLoadPopups } from "./onLoadPopups";
import { onInitDeeplink, onPressMainBtnV2, onUnmount } from "./opening";

export const popupActions = { onLoadPopups, onInitDeeplink, onPressMainBtnV2, onUnmount, onClose: sends(POPUP_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    popup: typeof popupActions;
  }
}
