import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const SellAutoScreen = bind(() => ({}), {}, "sellAuto")(lazyScreen(() => import("./Screen")));
