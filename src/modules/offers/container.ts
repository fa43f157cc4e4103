import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { offersActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    offers: typeof offersActions;
  }
}

export const OffersScreen = bind(() => ({}), offersActions, "offers")(lazyScreen(() => import("./Screen")));
