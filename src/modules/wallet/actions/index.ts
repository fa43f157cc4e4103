import { type Link, sends } from "../../later";
import { WALLET_OPEN_FROM_DEEPLINK } from "../types";

export const walletActions = {
  onInitDeeplink: sends<Link>(WALLET_OPEN_FROM_DEEPLINK, () => ({})),
};
