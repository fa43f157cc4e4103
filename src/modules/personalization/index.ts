import { type Feature, laterCode, pop, push } from "@/feature";
import { PERSONALIZATION_CLOSE_CREDIT_RATING, PERSONALIZATION_OPEN_CREDIT_RATING } from "./types";

const { group, screen } = laterCode(() => import("./code"));
const actions = group("personalizationActions");

/** An offer made for the user's credit rating. */
export const personalization = {
  actions: { personalization: actions },
  screens: { personalization: screen("PersonalizationScreen") },
  nav: {
    [PERSONALIZATION_OPEN_CREDIT_RATING]: push("personalization"),
    [PERSONALIZATION_CLOSE_CREDIT_RATING]: pop("personalization"),
  },
  links: { urlsPersonalization: actions.onInitDeeplink },
} satisfies Feature;
