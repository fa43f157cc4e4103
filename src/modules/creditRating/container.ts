import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const CreditRatingScreen = bind(() => ({}), {}, "creditRating")(lazyScreen(() => import("./Screen")));
export const LowCreditRatingScreen = lazyScreen(() => import("./LowCreditRating"));
export const NoCreditRatingScreen = lazyScreen(() => import("./NoCreditRating"));
export const CreditHintScreen = lazyScreen(() => import("./CreditHint"));
