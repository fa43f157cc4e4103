import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { secondCallFormActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    secondCallForm: typeof secondCallFormActions;
  }
}

export const SecondCallFormScreen = bind(
  () => ({}),
  secondCallFormActions,
  "secondCallForm",
)(lazyScreen(() => import("./Screen")));
