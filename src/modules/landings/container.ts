import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { cheryActions, teslaActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    tesla: typeof teslaActions;
    chery: typeof cheryActions;
  }
}

export const TeslaScreen = bind(() => ({}), teslaActions, "tesla")(lazyScreen(() => import("./Tesla")));
export const CheryScreen = bind(() => ({}), cheryActions, "chery")(lazyScreen(() => import("./Chery")));
