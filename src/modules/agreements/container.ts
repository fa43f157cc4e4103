import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const AgreementsScreen = bind(() => ({}), {}, "agreements")(lazyScreen(() => import("./Screen")));
