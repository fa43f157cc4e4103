import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const ForceupdateScreen = bind(() => ({}), {}, "forceupdate")(lazyScreen(() => import("./Screen")));
