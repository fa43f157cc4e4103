import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { newsActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    news: typeof newsActions;
  }
}

export const NewsScreen = bind(() => ({}), newsActions, "news")(lazyScreen(() => import("./Screen")));
