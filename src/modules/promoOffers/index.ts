import { dark, type Feature, laterCode, pop, push } from "@/feature";
import { PROMO_OFFERS_CLOSE, PROMO_OFFERS_OPEN } from "./types";

const { group, screen } = laterCode(() => import("./code"));

/** The offers of the home screen on a screen of their own. */
export const promoOffers = {
  actions: { promoOffers: group("promoOffersActions") },
  screens: { promoOffers: screen("PromoOffersScreen") },
  nav: {
    [PROMO_OFFERS_OPEN]: push("promoOffers", { stack: "searchStack", options: dark }),
    [PROMO_OFFERS_CLOSE]: pop("promoOffers"),
  },
} satisfies Feature;
