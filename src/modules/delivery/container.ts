import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const DeliveryScreen = bind(() => ({}), {}, "delivery")(lazyScreen(() => import("./Screen")));
