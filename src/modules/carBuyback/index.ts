import { type Feature, type Link, notBuiltScreen, pop, push, sends } from "@/feature";
import { CAR_BUYBACK_CLOSE, CAR_BUYBACK_OPEN } from "./types";

const actions = { onOpenDeeplink: sends<typeof CAR_BUYBACK_OPEN, Link>(CAR_BUYBACK_OPEN) };

declare module "@/store/methods" {
  interface MethodRegistry {
    carBuyback: typeof actions;
  }
}

/** The page on which the product buys a car itself. */
export const carBuyback = {
  actions: { carBuyback: actions },
  screens: { carBuyback: notBuiltScreen("carBuyback", CAR_BUYBACK_CLOSE) },
  nav: { [CAR_BUYBACK_OPEN]: push("carBuyback"), [CAR_BUYBACK_CLOSE]: pop("carBuyback") },
  links: { urlsCarBuyback: actions.onOpenDeeplink },
} satisfies Feature;
