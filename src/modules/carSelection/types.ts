export const CAR_SELECTION_OPEN = "CarSelection/CAR_SELECTION_OPEN";
export const CAR_SELECTION_CLOSE = "CarSelection/CAR_SELECTION_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [CAR_SELECTION_OPEN]: undefined;
    [CAR_SELECTION_CLOSE]: undefined;
  }
}
