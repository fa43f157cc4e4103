import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { carSelectionActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    carSelection: typeof carSelectionActions;
  }
}

export const CarSelectionScreen = bind(
  () => ({}),
  carSelectionActions,
  "carSelection",
)(lazyScreen(() => import("./Screen")));
