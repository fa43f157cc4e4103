import { registerGroupMethods } from "@/store/methods";
import { leadFlowActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    leadFlow: typeof leadFlowActions;
  }
}

registerGroupMethods("leadFlow", leadFlowActions);

export * from "./types";
