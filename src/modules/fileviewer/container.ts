import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { fileviewerActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    fileviewer: typeof fileviewerActions;
  }
}

export const FileviewerScreen = bind(() => ({}), fileviewerActions, "fileviewer")(lazyScreen(() => import("./Screen")));
