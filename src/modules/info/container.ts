import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { infoActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    info: typeof infoActions;
  }
}

export const InfoScreen = bind(() => ({}), infoActions, "info")(lazyScreen(() => import("./Screen")));
