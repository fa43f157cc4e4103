import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const GalleryScreen = bind(() => ({}), {}, "gallery")(lazyScreen(() => import("./Screen")));
