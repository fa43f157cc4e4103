export const TUTORIAL_CLOSE = "Tutorial/TUTORIAL_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [TUTORIAL_CLOSE]: undefined;
  }
}
