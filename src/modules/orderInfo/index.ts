import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { orderInfo as reducer } from "./reducer";
import { ORDER_INFO_CLOSE, ORDER_INFO_LOAD_LEGAL_TEXTS, ORDER_INFO_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("orderInfoActions");

/** An order that is to be paid. */
export const orderInfo = {
  actions: { orderInfo: actions },
  screens: { orderInfo: screen("OrderInfoScreen") },
  slices: { orderInfo: reducer },
  stays: { orderInfo: { why: "only names the order whose screen waits for its user's login" } },
  busy: [ORDER_INFO_LOAD_LEGAL_TEXTS],
  nav: { [ORDER_INFO_OPEN]: push("orderInfo", { options: dark }), [ORDER_INFO_CLOSE]: pop("orderInfo") },
  links: { urlsOrderInfo: actions.onInitDeeplink },
} satisfies Feature;
