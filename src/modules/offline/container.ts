import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { offlineActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    offline: typeof offlineActions;
  }
}

export const OfflineScreen = bind(() => ({}), offlineActions, "offline")(lazyScreen(() => import("./Screen")));
