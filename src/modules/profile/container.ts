import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { profileActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    profile: typeof profileActions;
  }
}

export const ProfileScreen = bind(() => ({}), profileActions, "profile")(lazyScreen(() => import("./Screen")));
