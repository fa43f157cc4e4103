export { walletActions } from "./actions";
export { WalletScreen } from "./WalletScreen";
