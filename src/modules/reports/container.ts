import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { reportsActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    reports: typeof reportsActions;
  }
}

export const ReportsScreen = bind(() => ({}), reportsActions, "reports")(lazyScreen(() => import("./Screen")));
