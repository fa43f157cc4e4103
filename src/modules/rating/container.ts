import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { ratingActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    rating: typeof ratingActions;
  }
}

export const RatingScreen = bind(() => ({}), ratingActions, "rating")(lazyScreen(() => import("./Screen")));
