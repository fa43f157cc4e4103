import { dark, type Feature, type Link, notBuiltScreen, pop, push, sends } from "@/feature";
import { chery, tesla } from "./reducer";
import { CHERY_CLOSE, CHERY_OPEN, TESLA_CLOSE, TESLA_OPEN } from "./types";

const teslaActions = { onInitDeeplink: sends<typeof TESLA_OPEN, Link>(TESLA_OPEN) };
const cheryActions = { onInitDeeplink: sends<typeof CHERY_OPEN, Link>(CHERY_OPEN) };

declare module "@/store/methods" {
  interface MethodRegistry {
    tesla: typeof teslaActions;
    chery: typeof cheryActions;
  }
}

/** Pages of single brands. */
export const landings = {
  actions: { tesla: teslaActions, chery: cheryActions },
  screens: { tesla: notBuiltScreen("tesla", TESLA_CLOSE), chery: notBuiltScreen("chery", CHERY_CLOSE) },
  slices: { tesla, chery },
  nav: {
    [TESLA_OPEN]: push("tesla", { stack: "searchStack", options: dark }),
    [TESLA_CLOSE]: pop("tesla"),
    [CHERY_OPEN]: push("chery", { stack: "searchStack", options: dark }),
    [CHERY_CLOSE]: pop("chery"),
  },
  links: { urlsTesla: teslaActions.onInitDeeplink, urlsChery: cheryActions.onInitDeeplink },
} satisfies Feature;
