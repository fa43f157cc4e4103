export const PROMO_OFFERS_OPEN = "PROMO_OFFERS_OPEN";
export const PROMO_OFFERS_CLOSE = "PROMO_OFFERS_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [PROMO_OFFERS_OPEN]: undefined;
    [PROMO_OFFERS_CLOSE]: undefined;
  }
}
