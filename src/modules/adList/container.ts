import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { adListActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    adList: typeof adListActions;
  }
}

export const AdListScreen = bind(() => ({}), adListActions, "adList")(lazyScreen(() => import("./Screen")));
