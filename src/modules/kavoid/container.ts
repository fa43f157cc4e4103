import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { registerGroupMethods } from "@/store/methods";
import { kavoidActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    kavoid: typeof kavoidActions;
    enterSmsCode: typeof kavoidActions;
    accountConfirm: typeof kavoidActions;
    kavoIdConfirm: typeof kavoidActions;
  }
}

export const KavoidScreen = bind(() => ({}), kavoidActions, "kavoid")(lazyScreen(() => import("./Screen")));

for (const name of ["enterSmsCode", "accountConfirm", "kavoIdConfirm"]) {
  registerGroupMethods(name, kavoidActions);
}
