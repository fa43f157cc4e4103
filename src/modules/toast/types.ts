export const TOAST_CLOSE = "Toast/TOAST_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [TOAST_CLOSE]: undefined;
  }
}
