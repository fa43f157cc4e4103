import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const SubsearcheditScreen = bind(() => ({}), {}, "subsearchedit")(lazyScreen(() => import("./Screen")));
