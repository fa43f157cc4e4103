import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const TutorialScreen = bind(() => ({}), {}, "tutorial")(lazyScreen(() => import("./Screen")));
