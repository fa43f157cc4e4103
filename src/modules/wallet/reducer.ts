import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { createReducer } from "@/store/createReducer";
import type { WalletSlice } from "./types";

const initial: WalletSlice = { history: [], isFirstOpen: true, isNewTransaction: false };

export const wallet = createReducer<WalletSlice>(initial, { [PROFILE_LOGOUT]: () => initial });
