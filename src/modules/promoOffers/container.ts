import { lazyScreen } from "@/library/screens";

export const PromoOffersScreen = lazyScreen(() => import("./Screen"));
