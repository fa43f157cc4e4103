export const SELL_AUTO_OPEN = "SellAuto/OPEN";
export const SELL_AUTO_CLOSE = "SellAuto/CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [SELL_AUTO_OPEN]: Record<string, unknown> | undefined;
    [SELL_AUTO_CLOSE]: undefined;
  }
}
