import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { listcarActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    listcar: typeof listcarActions;
  }
}

export const ListcarScreen = bind(() => ({}), listcarActions, "listcar")(lazyScreen(() => import("./Screen")));
