import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const ToastScreen = bind(() => ({}), {}, "toast")(lazyScreen(() => import("./Screen")));
