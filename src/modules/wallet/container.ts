import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { walletActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    wallet: typeof walletActions;
  }
}

export const WalletScreen = bind(() => ({}), walletActions, "wallet")(lazyScreen(() => import("./Screen")));
