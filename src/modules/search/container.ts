import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { searchActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    search: typeof searchActions;
  }
}

export const SearchScreen = bind(() => ({}), searchActions, "search")(lazyScreen(() => import("./Screen")));
