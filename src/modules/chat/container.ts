import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { chatActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    chat: typeof chatActions;
  }
}

export const ChatScreen = bind(() => ({}), chatActions, "chat")(lazyScreen(() => import("./Screen")));
