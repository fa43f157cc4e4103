import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { reportActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    report: typeof reportActions;
  }
}

export const ReportScreen = bind(() => ({}), reportActions, "report")(lazyScreen(() => import("./Screen")));
