import { sends } from "@/feature";
import { PROMO_OFFERS_CLOSE, PROMO_OFFERS_OPEN } from "./types";

export const promoOffersActions = { onOpen: sends(PROMO_OFFERS_OPEN), onClose: sends(PROMO_OFFERS_CLOSE) };

declare module "@/store/methods" {
  interface MethodRegistry {
    promoOffers: typeof promoOffersActions;
  }
}
