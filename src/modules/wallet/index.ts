import { WalletTransaction } from "@/api/records";
import { dark, type Feature, laterCode, on, pop, push } from "@/feature";
import { list } from "@/library/Utils/shapes";
import { wallet as reducer } from "./reducer";
import { WALLET_CLOSE, WALLET_GET_TRANSACTIONS, WALLET_OPEN, WALLET_OPEN_FROM_DEEPLINK } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("walletActions");

/** The money on the user's account, and where it went. */
export const wallet = {
  actions: { wallet: actions },
  screens: { wallet: screen("WalletScreen") },
  slices: { wallet: reducer },
  stored: { wallet: { shapes: { history: list(WalletTransaction) } } },
  open: { wallet: { why: "phones hold it so" } },
  busy: [WALLET_GET_TRANSACTIONS],
  nav: {
    ...on([WALLET_OPEN_FROM_DEEPLINK, WALLET_OPEN], push("wallet", { options: dark })),
    [WALLET_CLOSE]: pop("wallet"),
  },
  links: { urlsWallet: actions.onInitDeeplink },
} satisfies Feature;
