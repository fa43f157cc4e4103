import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { toolsActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    tools: typeof toolsActions;
  }
}

export const ToolsScreen = bind(() => ({}), toolsActions, "tools")(lazyScreen(() => import("./Screen")));
