import { type Feature, laterCode, pop, push } from "@/feature";
import { CAR_BUYBACK_CLOSE, CAR_BUYBACK_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("carBuybackActions");

/** The page on which the product buys a car itself. */
export const carBuyback = {
  actions: { carBuyback: actions },
  screens: { carBuyback: screen("CarBuybackScreen") },
  nav: { [CAR_BUYBACK_OPEN]: push("carBuyback"), [CAR_BUYBACK_CLOSE]: pop("carBuyback") },
  links: { urlsCarBuyback: actions.onOpenDeeplink },
} satisfies Feature;
