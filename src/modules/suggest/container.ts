import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const SuggestScreen = bind(() => ({}), {}, "suggest")(lazyScreen(() => import("./Screen")));
