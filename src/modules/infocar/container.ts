import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { infocarActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    infocar: typeof infocarActions;
  }
}

export const InfocarScreen = bind(() => ({}), infocarActions, "infocar")(lazyScreen(() => import("./Screen")));
