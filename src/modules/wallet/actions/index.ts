import { type Link, sends } from "../../sends";
import { WALLET_OPEN_FROM_DEEPLINK } from "../types";

export const walletActions = {
  onInitDeeplink: sends<Link>(WALLET_OPEN_FROM_DEEPLINK, () => ({})),
};
