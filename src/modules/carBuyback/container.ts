import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { carBuybackActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    carBuyback: typeof carBuybackActions;
  }
}

export const CarBuybackScreen = bind(() => ({}), carBuybackActions, "carBuyback")(lazyScreen(() => import("./Screen")));
