import { dark, dismissOverlay, type Feature, laterCode, overlay, pop, push, transparent } from "@/feature";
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

const { group, screen } = laterCode(() => import("./code"));

/** How much the bank would trust the user. */
export const creditRating = {
  actions: { creditRating: group("creditRatingActions") },
  screens: {
    creditRating: screen("CreditRatingScreen"),
    lowCreditRating: screen("LowCreditRatingScreen"),
    noCreditRating: screen("NoCreditRatingScreen"),
    creditHint: screen("CreditHintScreen", { isClear: true }),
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
