import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { chery, tesla } from "./reducer";
import { CHERY_CLOSE, CHERY_OPEN, TESLA_CLOSE, TESLA_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const teslaActions = group("teslaActions");
const cheryActions = group("cheryActions");

/** Pages of single brands. */
export const landings = {
  actions: { tesla: teslaActions, chery: cheryActions },
  screens: { tesla: screen("TeslaScreen"), chery: screen("CheryScreen") },
  slices: { tesla, chery },
  nav: {
    [TESLA_OPEN]: push("tesla", { stack: "searchStack", options: dark }),
    [TESLA_CLOSE]: pop("tesla"),
    [CHERY_OPEN]: push("chery", { stack: "searchStack", options: dark }),
    [CHERY_CLOSE]: pop("chery"),
  },
  links: { urlsTesla: teslaActions.onInitDeeplink, urlsChery: cheryActions.onInitDeeplink },
} satisfies Feature;
