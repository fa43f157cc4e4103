import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { webviewActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    webview: typeof webviewActions;
  }
}

export const WebviewScreen = bind(() => ({}), webviewActions, "webview")(lazyScreen(() => import("./Screen")));
