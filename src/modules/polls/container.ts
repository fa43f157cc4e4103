import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";

export const PollsScreen = bind(() => ({}), {}, "polls")(lazyScreen(() => import("./Screen")));
export const PollsSuccessModal = bind(() => ({}), {}, "ratingSuccessModal")(lazyScreen(() => import("./SuccessModal")));
