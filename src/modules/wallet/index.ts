import { dark, type Feature, type Link, notBuiltScreen, on, pop, push, sends } from "@/feature";
import { fields, list } from "@/library/Utils/shapes";
import { wallet as reducer } from "./reducer";
import { WALLET_CLOSE, WALLET_GET_TRANSACTIONS, WALLET_OPEN, WALLET_OPEN_FROM_DEEPLINK } from "./types";

const actions = {
  onOpen: sends(WALLET_OPEN),
  onInitDeeplink: sends<typeof WALLET_OPEN_FROM_DEEPLINK, Link>(WALLET_OPEN_FROM_DEEPLINK),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    wallet: typeof actions;
  }
}

/** What the user has paid. */
export const wallet = {
  actions: { wallet: actions },
  screens: { wallet: notBuiltScreen("wallet", WALLET_CLOSE) },
  slices: { wallet: reducer },
  stored: { wallet: { shapes: { history: list(fields) } } },
  busy: [WALLET_GET_TRANSACTIONS],
  nav: {
    ...on([WALLET_OPEN_FROM_DEEPLINK, WALLET_OPEN], push("wallet", { options: dark })),
    [WALLET_CLOSE]: pop("wallet"),
  },
  links: { urlsWallet: actions.onInitDeeplink },
} satisfies Feature;
