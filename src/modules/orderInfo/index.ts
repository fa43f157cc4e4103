import { dark, type Feature, type Link, linkText, notBuiltScreen, pop, push, sends } from "@/feature";
import { orderInfo as reducer } from "./reducer";
import { ORDER_INFO_CLOSE, ORDER_INFO_LOAD_LEGAL_TEXTS, ORDER_INFO_OPEN } from "./types";

const actions = {
  onInitDeeplink: sends(ORDER_INFO_OPEN, (link: Link) => ({
    orderId: linkText(link, "mdOrder"),
    isBackRedirect: Boolean(link.infoUrl.parameters.r),
  })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    orderInfo: typeof actions;
  }
}

/** An order that is to be paid. */
export const orderInfo = {
  actions: { orderInfo: actions },
  screens: { orderInfo: notBuiltScreen("orderInfo", ORDER_INFO_CLOSE) },
  slices: { orderInfo: reducer },
  busy: [ORDER_INFO_LOAD_LEGAL_TEXTS],
  nav: { [ORDER_INFO_OPEN]: push("orderInfo", { options: dark }), [ORDER_INFO_CLOSE]: pop("orderInfo") },
  links: { urlsOrderInfo: actions.onInitDeeplink },
} satisfies Feature;
