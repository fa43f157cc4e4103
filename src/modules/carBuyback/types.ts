export const CAR_BUYBACK_OPEN = "CAR_BUYBACK/CAR_BUYBACK_OPEN";
export const CAR_BUYBACK_CLOSE = "CAR_BUYBACK/CAR_BUYBACK_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [CAR_BUYBACK_OPEN]: undefined;
    [CAR_BUYBACK_CLOSE]: undefined;
  }
}
