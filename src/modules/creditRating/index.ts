import { dark, dismissOverlay, type Feature, notBuiltScreen, overlay, pop, push, transparent } from "@/feature";
import {
  CREDIT_RATING_CLOSE_HINT_SCREEN,
  CREDIT_RATING_CLOSE_LOADING_SCREEN,
  CREDIT_RATING_CLOSE_LOW_RATING_SCREEN,
  CREDIT_RATING_CLOSE_NO_RATING_SCREEN,
  CREDIT_RATING_OPEN_HINT_SCREEN,
  CREDIT_RATING_OPEN_LOADING_SCREEN,
  CREDIT_RATING_OPEN_LOW_RATING_SCREEN,
  CREDIT_RATING_OPEN_NO_RATING_SCREEN,
} from "./types";

/** How much the bank would trust the user. */
export const creditRating = {
  screens: {
    creditRating: notBuiltScreen("creditRating", CREDIT_RATING_CLOSE_LOADING_SCREEN),
    lowCreditRating: notBuiltScreen("lowCreditRating", CREDIT_RATING_CLOSE_LOW_RATING_SCREEN),
    noCreditRating: notBuiltScreen("noCreditRating", CREDIT_RATING_CLOSE_NO_RATING_SCREEN),
    creditHint: notBuiltScreen("creditHint", CREDIT_RATING_CLOSE_HINT_SCREEN),
  },
  nav: {
    [CREDIT_RATING_OPEN_LOADING_SCREEN]: push("creditRating", { options: dark }),
    [CREDIT_RATING_CLOSE_LOADING_SCREEN]: pop("creditRating"),
    [CREDIT_RATING_OPEN_LOW_RATING_SCREEN]: push("lowCreditRating", { options: dark }),
    [CREDIT_RATING_CLOSE_LOW_RATING_SCREEN]: pop("lowCreditRating"),
    [CREDIT_RATING_OPEN_NO_RATING_SCREEN]: push("noCreditRating", { options: dark }),
    [CREDIT_RATING_CLOSE_NO_RATING_SCREEN]: pop("noCreditRating"),
    [CREDIT_RATING_OPEN_HINT_SCREEN]: overlay("creditHint", { options: { ...dark, ...transparent } }),
    [CREDIT_RATING_CLOSE_HINT_SCREEN]: dismissOverlay("creditHint"),
  },
} satisfies Feature;
