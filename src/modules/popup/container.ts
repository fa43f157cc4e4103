import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { popupActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    popup: typeof popupActions;
  }
}

export const PopupScreen = bind(() => ({}), popupActions, "popup")(lazyScreen(() => import("./Screen")));
