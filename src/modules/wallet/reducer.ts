import { createReducer } from "@/store/createReducer";
import {
  WALLET_GET_TRANSACTIONS_SUCCESS,
  WALLET_OPEN,
  WALLET_OPEN_FROM_DEEPLINK,
  WALLET_TRANSACTION_IS_NEW,
  type WalletSlice,
} from "./types";

const initial: WalletSlice = { history: [], isFirstOpen: true, isNewTransaction: false };

const open = (state: WalletSlice) => ({ ...state, isFirstOpen: false, isNewTransaction: false });

export const wallet = createReducer<WalletSlice>(initial, {
  [WALLET_OPEN]: open,
  [WALLET_OPEN_FROM_DEEPLINK]: open,
  [WALLET_GET_TRANSACTIONS_SUCCESS]: (state, { history }) => ({ ...state, history }),
  [WALLET_TRANSACTION_IS_NEW]: (state, { isNew }) =>
    isNew && !state.isNewTransaction ? { ...state, isNewTransaction: true } : state,
});
