export const SELL_AUTO_OPEN = "SellAuto/OPEN";
export const SELL_AUTO_CLOSE = "SellAuto/CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    /** `fromLabel`: where the user came from. */
    [SELL_AUTO_OPEN]: { fromLabel?: string };
    [SELL_AUTO_CLOSE]: undefined;
  }
}
