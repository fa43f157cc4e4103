import { type Feature, type Link, notBuiltAction, notBuiltScreen, pop, push } from "@/feature";
import { PERSONALIZATION_CLOSE_CREDIT_RATING, PERSONALIZATION_OPEN_CREDIT_RATING } from "./types";

const actions = { onInitDeeplink: notBuiltAction<Link>() };

declare module "@/store/methods" {
  interface MethodRegistry {
    personalization: typeof actions;
  }
}

/** An offer made for the user's credit rating. */
export const personalization = {
  actions: { personalization: actions },
  screens: { personalization: notBuiltScreen("personalization", PERSONALIZATION_CLOSE_CREDIT_RATING) },
  nav: {
    [PERSONALIZATION_OPEN_CREDIT_RATING]: push("personalization"),
    [PERSONALIZATION_CLOSE_CREDIT_RATING]: pop("personalization"),
  },
  links: { urlsPersonalization: actions.onInitDeeplink },
} satisfies Feature;
