export { WalletScreen } from "./container";
export * from "./types";
