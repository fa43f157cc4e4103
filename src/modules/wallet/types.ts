import type { WalletTransaction } from "@/api/records";

export const WALLET_OPEN = "Wallet/WALLET_OPEN";
export const WALLET_OPEN_FROM_DEEPLINK = "Wallet/WALLET_OPEN_FROM_DEEPLINK";
export const WALLET_CLOSE = "Wallet/WALLET_CLOSE";
export const WALLET_CLICK = "Wallet/WALLET_CLICK";
export const WALLET_GET_TRANSACTIONS = "Wallet/WALLET_GET_TRANSACTIONS";
export const WALLET_GET_TRANSACTIONS_SUCCESS = "Wallet/WALLET_GET_TRANSACTIONS_SUCCESS";
export const WALLET_GET_TRANSACTIONS_FAILED = "Wallet/WALLET_GET_TRANSACTIONS_FAILED";
export const WALLET_TRANSACTION_IS_NEW = "Wallet/WALLET_TRANSACTION_IS_NEW";

declare module "@/store/payloads" {
  interface Payloads {
    [WALLET_OPEN]: undefined;
    [WALLET_OPEN_FROM_DEEPLINK]: undefined;
    [WALLET_CLOSE]: undefined;
    [WALLET_GET_TRANSACTIONS]: undefined;
    [WALLET_GET_TRANSACTIONS_SUCCESS]: Pick<WalletSlice, "history">;
    [WALLET_GET_TRANSACTIONS_FAILED]: undefined;
    [WALLET_TRANSACTION_IS_NEW]: { isNew: boolean };
  }
}

declare module "@/store/types" {
  interface RootState {
    wallet: WalletSlice;
  }
}

export interface WalletSlice {
  history: WalletTransaction[];
  /** The user has never looked into his wallet. */
  isFirstOpen: boolean;
  /** Something has come since he last did. */
  isNewTransaction: boolean;
}
