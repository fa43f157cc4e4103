import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { orderInfoActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    orderInfo: typeof orderInfoActions;
  }
}

export const OrderInfoScreen = bind(() => ({}), orderInfoActions, "orderInfo")(lazyScreen(() => import("./Screen")));
