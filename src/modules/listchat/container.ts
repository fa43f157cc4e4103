import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { listchatActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    listchat: typeof listchatActions;
  }
}

export const ListchatScreen = bind(() => ({}), listchatActions, "listchat")(lazyScreen(() => import("./Screen")));
