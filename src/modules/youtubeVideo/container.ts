import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const YouTubeVideoScreen = bind(() => ({}), {}, "youtubeVideo")(lazyScreen(() => import("./Screen")));
