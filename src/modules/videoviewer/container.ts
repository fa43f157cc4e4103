import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const VideoviewerScreen = bind(() => ({}), {}, "videoviewer")(lazyScreen(() => import("./Screen")));
