import { type Link, linkText, sends } from "@/feature";
import { POPUP_OPEN_POPUP } from "../types";
import { onLoadPopups } from "./onLoadPopups";

export const popupActions = {
  onLoadPopups,
  onInitDeeplink: sends(POPUP_OPEN_POPUP, (link: Link) => ({ currentId: linkText(link, "id") })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    popup: typeof popupActions;
  }
}
